using Engine;
using KZRA.Core;

namespace OstrelExtra.Points;

/// <summary>A place between two points of a line.</summary>
public abstract class AInterpolation
{
    public ALinked3DPoint AA { get; set; } = null!;
    public ALinked3DPoint AB { get; set; } = null!;

    /// <summary>0 at the first, 1 at the second; what lies outside counts as the nearer of the two.</summary>
    public float Ratio { get; set; }

    public Vector3 Position => this.GetVector3(static (ALinked3DPoint point) => point.Pos);
    public Vector3 Direction => this.GetVector3(static (ALinked3DPoint point) => point.Dir);
    public Vector3 Up => this.GetVector3(static (ALinked3DPoint point) => point.Up);
    public float TotalDist => this.GetFloat(static (ALinked3DPoint point) => point.TotalDist);

    /// <summary>On a curve through the points, if the line goes on at both sides.</summary>
    public Vector3 SmoothPosition => AA.APrev is { } before && AB.ANext is { } after
        ? Math3DUtils.GetCatmullRomPosition(Ratio, before.Pos, AA.Pos, AB.Pos, after.Pos)
        : Position;
}

public abstract class AInterpolation<T> : AInterpolation where T : ALinked3DPoint<T>
{
    public T A { get => (T)AA; init => AA = value; }
    public T B { get => (T)AB; init => AB = value; }
}
