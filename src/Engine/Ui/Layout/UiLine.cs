namespace Engine;

/// <summary>
/// Children one after the other. Each gets the size that it prefers, and a part of what is left over if it is flexible;
/// where room is short, they shrink towards their minimum. One without a preferred size keeps its own.
/// </summary>
public abstract class UiLine : UiLayout
{
    [field: Authored] public float Spacing { get; set => Set(ref field, value); }

    /// <summary>The axis along which the children follow each other.</summary>
    private protected abstract int Axis { get; }

    protected override Room MeasureWidth() => Measure(0);
    protected override Room MeasureHeight() => Measure(1);
    public override void LayoutWidth() => Arrange(0);
    public override void LayoutHeight() => Arrange(1);

    private Room Measure(int axis)
    {
        Room room = axis == Axis ? Sum(axis) : Largest(axis);
        float padding = PaddingAlong(axis);
        return new(room.Min + padding, room.Preferred + padding, room.Flexible);
    }

    private Room Sum(int axis)
    {
        float gaps = Spacing * Math.Max(0, Children.Count - 1), min = gaps, preferred = gaps, flexible = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            Room child = Children[i].WantedRoom(axis);
            min += child.Min;
            preferred += child.Preferred;
            flexible += child.Flexible;
        }
        return new(min, preferred, flexible);
    }

    private Room Largest(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            Room child = Children[i].WantedRoom(axis);
            min = MathF.Max(min, child.Min);
            preferred = MathF.Max(preferred, child.Preferred);
            flexible = MathF.Max(flexible, child.Flexible);
        }
        return new(min, preferred, flexible);
    }

    private void Arrange(int axis)
    {
        if (axis == Axis) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    private void ArrangeAlong(int axis)
    {
        Room all = Sum(axis);
        float room = RoomAlong(axis), rest = MathF.Max(0, room - all.Preferred);
        float share = all.Flexible > 0 ? rest / all.Flexible : 0;
        float spare = all.Preferred - all.Min, shrink = spare > 0 ? Math.Clamp((all.Preferred - room) / spare, 0, 1) : 0;
        float start = StartOf(axis, all.Preferred + share * all.Flexible - shrink * spare);
        for (int i = 0; i < Children.Count; i++)
        {
            Room child = Children[i].WantedRoom(axis);
            float size = child.Preferred + share * child.Flexible - shrink * (child.Preferred - child.Min);
            Place(Children[i], axis, start, size);
            start += size + Spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        float room = RoomAlong(axis);
        for (int i = 0; i < Children.Count; i++)
        {
            Room child = Children[i].WantedRoom(axis);
            float size = MathF.Max(child.Min, child.Flexible > 0 ? room : MathF.Min(room, child.Preferred));
            Place(Children[i], axis, StartOf(axis, size), size);
        }
    }
}

/// <summary>Children side by side, from the left.</summary>
public sealed class UiRow : UiLine
{
    private protected override int Axis => 0;
}

/// <summary>Children below each other, from the top.</summary>
public sealed class UiColumn : UiLine
{
    private protected override int Axis => 1;
}
