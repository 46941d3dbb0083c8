namespace Engine;

/// <summary>Children in cells of one size, row by row from the top.</summary>
public sealed class UiGrid : UiLayout
{
    [Authored] private Vector2 _cell = new(100, 100);
    [Authored] private Vector2 _spacing;
    [Authored] private int _columns;

    public Vector2 Cell { get => _cell; set => Set(ref _cell, value); }
    public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>0 puts as many into a row as fit.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    private int ColumnsNow
    {
        get
        {
            // The hundredth forgives rounding: a row made for four cells must hold four.
            int most = _columns > 0 ? _columns : (int)((RoomAlong(0) + _spacing.X + 0.01f) / (_cell.X + _spacing.X));
            return Math.Clamp(most, 1, Math.Max(1, Children.Count));
        }
    }

    protected override Room MeasureWidth()
    {
        int most = _columns > 0 ? Math.Min(_columns, Children.Count) : Children.Count, least = _columns > 0 ? most : Math.Min(1, most);
        return new(Length(0, least) + PaddingAlong(0), Length(0, most) + PaddingAlong(0));
    }

    protected override Room MeasureHeight()
    {
        float height = Length(1, Rows(ColumnsNow)) + PaddingAlong(1);
        return new(height, height);
    }

    public override void LayoutWidth()
    {
        int columns = ColumnsNow;
        float start = StartOf(0, Length(0, columns));
        for (int i = 0; i < Children.Count; i++) Place(Children[i], 0, start + i % columns * (_cell.X + _spacing.X), _cell.X);
    }

    public override void LayoutHeight()
    {
        int columns = ColumnsNow;
        float start = StartOf(1, Length(1, Rows(columns)));
        for (int i = 0; i < Children.Count; i++) Place(Children[i], 1, start + i / columns * (_cell.Y + _spacing.Y), _cell.Y);
    }

    private int Rows(int columns) => (Children.Count + columns - 1) / columns;

    private float Length(int axis, int cells) => cells == 0 ? 0 : cells * (_cell[axis] + _spacing[axis]) - _spacing[axis];
}
