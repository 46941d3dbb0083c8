namespace Engine;

/// <summary>Where something stands in its room. A direction that is not named stays in the middle.</summary>
[Flags]
public enum Align { Middle = 0, Left = 1, Right = 2, Top = 4, Bottom = 8 }

public static class AlignExtensions
{
    /// <summary>Left becomes right.</summary>
    public static Align Mirrored(this Align align) => (align & (Align.Left | Align.Right)) switch
    {
        Align.Left => align ^ Align.Left | Align.Right,
        Align.Right => align ^ Align.Right | Align.Left,
        _ => align,
    };

    /// <summary>Which part of the free room lies before the thing, 0 to 1: to its left (axis 0) or above it (axis 1).</summary>
    public static float PartBefore(this Align align, int axis)
    {
        (Align near, Align far) = axis == 0 ? (Align.Left, Align.Right) : (Align.Top, Align.Bottom);
        return (align & near) != 0 ? 0 : (align & far) != 0 ? 1 : 0.5f;
    }
}
