using Engine;
using KZRA.Core;

namespace OstrelExtra.Points;

/// <summary>A place between two points of a line, and whatever can be blended from them.</summary>
public abstract class AInterpolation<T> where T : ALinked3DPoint<T>
{
    public T A { get; init; } = null!;
    public T B { get; init; } = null!;

    /// <summary>0 at the first, 1 at the second; what lies outside counts as the nearer of the two.</summary>
    public float Ratio { get; set; }

    public Vector3 Position => GetVector3(static point => point.Pos);
    public Vector3 Direction => GetVector3(static point => point.Dir);
    public Vector3 Up => GetVector3(static point => point.Up);
    public float TotalDist => GetFloat(static point => point.TotalDist);

    /// <summary>On a curve through the points, if the line goes on at both sides.</summary>
    public Vector3 SmoothPosition => A.Prev is { } before && B.Next is { } after
        ? Math3DUtils.GetCatmullRomPosition(Ratio, before.Pos, A.Pos, B.Pos, after.Pos)
        : Position;

    public float GetFloat(Func<T, float> read) => (float)GetDouble(point => read(point));

    public double GetDouble(Func<T, double> read) => MathUtils.Lerp(read(A), read(B), Ratio);

    public Vector2 GetVector2(Func<T, Vector2> read) => Vector2.Lerp(read(A), read(B), Ratio);

    public Vector3 GetVector3(Func<T, Vector3> read) => Vector3.Lerp(read(A), read(B), Ratio);

    /// <summary>Turns and stretches the one into the other.</summary>
    public Vector3 GetVector3Slerp(Func<T, Vector3> read)
    {
        Vector3 a = read(A), b = read(B);
        Quaternion turn = Quaternion.Slerp(Quaternion.Identity, Quaternion.FromToRotation(a, b), Ratio);
        return turn * a.Normalized * (float)MathUtils.Lerp(a.Length, b.Length, Ratio);
    }

    /// <summary>Faster than <see cref="GetQuaternionSlerp"/>, but not at an even speed.</summary>
    public Quaternion GetQuaternion(Func<T, Quaternion> read) => System.Numerics.Quaternion.Lerp(read(A), read(B), Math.Clamp(Ratio, 0, 1));

    public Quaternion GetQuaternionSlerp(Func<T, Quaternion> read) => Quaternion.Slerp(read(A), read(B), Ratio);
}

public sealed class Interpolation : AInterpolation<LinkedPoint>;
