using Engine;

namespace OstrelExtra;

/// <summary>Room around something, in units of the interface.</summary>
public readonly record struct Padding(float Top, float Bottom, float Left, float Right)
{
    public Padding(float vert, float horz) : this(vert, vert, horz, horz) { }

    /// <summary>The room that one rectangle has within another.</summary>
    public Padding(Rect inner, Rect outer)
        : this(outer.YMax - inner.YMax, inner.YMin - outer.YMin, inner.XMin - outer.XMin, outer.XMax - inner.XMax) { }

    public float Vert => Top + Bottom;
    public float Horz => Left + Right;

    /// <summary>What is left of a rectangle that has the room inside.</summary>
    public Rect InsetRect(Rect r) => AffectRect(r, 1);

    /// <summary>The rectangle together with the room around it.</summary>
    public Rect OutsetRect(Rect r) => AffectRect(r, -1);

    private Rect AffectRect(Rect r, float mult) =>
        Rect.Between(r.Min + new Vector2(Left, Bottom) * mult, r.Max - new Vector2(Right, Top) * mult);
}
