namespace Engine;

/// <summary>Children in cells of one size, row by row from the top.</summary>
public sealed class UiGrid : UiLayout
{
    [Authored] private Vector2 _cell = new(100, 100);
    [Authored] private Vector2 _spacing;
    [Authored] private int _columns;

    public Vector2 Cell { get => _cell; set => _cell = value; }
    public Vector2 Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>0 puts as many into a row as fit.</summary>
    public int Columns { get => _columns; set => _columns = value; }

    [DeclaredOnly]
    protected override Room MeasureWidth() => default;

    [DeclaredOnly]
    protected override Room MeasureHeight() => default;

    [DeclaredOnly]
    public override void LayoutWidth() { }

    [DeclaredOnly]
    public override void LayoutHeight() { }
}
