/*
 * Turns a named point of a rectangle into coordinates. GetSide8 maps the pivot to a side, whose
 * direction becomes Position; NormalizedPosition shifts that to the range 0 to 1, and RectPosition
 * uses the result to interpolate inside a given rectangle. A change to the mapping in GetSide8
 * therefore moves all three.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Nine points of a rectangle.</summary>
public enum RectPivot
{
    /// <summary>
    /// Numbering starts at 1, so a default value of 0 is no named pivot; GetSide8 treats it like
    /// the centre.
    /// </summary>
    TopLeft = 1,
    TopMid = 2,
    TopRight = 3,
    MidLeft = 4,
    Center = 5,
    MidRight = 6,
    BotLeft = 7,
    BotMid = 8,
    BotRight = 9,
}

public static class RectPivotsExt
{
    public static readonly IReadOnlyList<RectPivot> AllPivots = Enum.GetValues<RectPivot>();

    /// <summary>−1 to 1 on both axes, 0 in the middle.</summary>
    public static Vector2 Position(this RectPivot pivot) => pivot.GetSide8().Dir();

    /// <summary>0 to 1 on both axes.</summary>
    public static Vector2 NormalizedPosition(this RectPivot pivot) => (pivot.Position() + Vector2.One) / 2;

    public static Vector2 RectPosition(this RectPivot pivot, Rect rectangle) => rectangle.InnerLerp(pivot.NormalizedPosition());

    /// <summary>None for the centre.</summary>
    public static Side8 GetSide8(this RectPivot pivot) => pivot switch
    {
        RectPivot.TopLeft => Side8.TopLeft,
        RectPivot.TopMid => Side8.Top,
        RectPivot.TopRight => Side8.TopRight,
        RectPivot.MidLeft => Side8.Left,
        RectPivot.MidRight => Side8.Right,
        RectPivot.BotLeft => Side8.BottomLeft,
        RectPivot.BotMid => Side8.Bottom,
        RectPivot.BotRight => Side8.BottomRight,
        _ => Side8.None,
    };
}
