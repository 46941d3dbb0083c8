namespace Engine;

/// <summary>
/// Children one after the other. Each gets the size that it prefers, and a part of what is left over if it is flexible;
/// one without a preferred size keeps its own.
/// </summary>
public abstract class UiLine : UiLayout
{
    [Authored] private float _spacing;

    public float Spacing { get => _spacing; set => _spacing = value; }

    [DeclaredOnly]
    protected override Room MeasureWidth() => default;

    [DeclaredOnly]
    protected override Room MeasureHeight() => default;

    [DeclaredOnly]
    public override void LayoutWidth() { }

    [DeclaredOnly]
    public override void LayoutHeight() { }
}

/// <summary>Children side by side, from the left.</summary>
public sealed class UiRow : UiLine;

/// <summary>Children below each other, from the top.</summary>
public sealed class UiColumn : UiLine;
