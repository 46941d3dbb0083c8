using Engine;

namespace KZRA.Core;

/// <summary>Lets every child cover the whole rectangle, up to the padding.</summary>
public sealed class StretchLayoutGroup : UiLayout
{
    public override void LayoutWidth() => StretchAll();

    public override void LayoutHeight() => StretchAll();

    // It wants no room of its own.

    protected override Room MeasureWidth() => new(-1, -1, -1);

    protected override Room MeasureHeight() => new(-1, -1, -1);

    private void StretchAll()
    {
        for (int i = 0; i < Children.Count; i++)
        {
            Children[i].SetFullParentAnchor();
            Children[i].SetOffsets(new(Padding.X, Padding.Y), new(-Padding.Z, -Padding.W));
        }
    }
}
