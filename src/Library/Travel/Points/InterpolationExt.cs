/*
 * Each method hands both end points, cast to P, to the caller's reader and blends the two results
 * by Ratio. AInterpolation gets its own position, direction, up and distance this way. The points
 * must really be of type P, or the cast throws.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.Points;

/// <summary>Blends whatever can be read from the two points of an interpolation.</summary>
public static class InterpolationExt
{
    /// <summary>
    /// TotalDist of 10 and 14 at Ratio 0.25 gives 11.
    /// </summary>
    public static float GetFloat<P>(this AInterpolation i, Func<P, float> read) where P : ALinked3DPoint =>
        (float)MathUtils.Lerp(read((P)i.AA), read((P)i.AB), i.Ratio);

    public static double GetDouble<P>(this AInterpolation i, Func<P, double> read) where P : ALinked3DPoint =>
        MathUtils.Lerp(read((P)i.AA), read((P)i.AB), i.Ratio);

    public static Vector2 GetVector2<P>(this AInterpolation i, Func<P, Vector2> read) where P : ALinked3DPoint =>
        Vector2.Lerp(read((P)i.AA), read((P)i.AB), i.Ratio);

    /// <summary>
    /// The blend runs in a straight line, so half way between two unit directions at right angles
    /// the length is only about 0.71; normalize where length matters.
    /// </summary>
    public static Vector3 GetVector3<P>(this AInterpolation i, Func<P, Vector3> read) where P : ALinked3DPoint =>
        Vector3.Lerp(read((P)i.AA), read((P)i.AB), i.Ratio);

    /// <summary>Turns and stretches the one into the other.</summary>
    public static Vector3 GetVector3Slerp<P>(this AInterpolation i, Func<P, Vector3> read) where P : ALinked3DPoint =>
        Vector3.Slerp(read((P)i.AA), read((P)i.AB), i.Ratio);

    /// <summary>Faster than <see cref="GetQuaternionSlerp"/>, but not at an even speed.</summary>
    public static Quaternion GetQuaternion<P>(this AInterpolation i, Func<P, Quaternion> read) where P : ALinked3DPoint =>
        System.Numerics.Quaternion.Lerp(read((P)i.AA), read((P)i.AB), Math.Clamp(i.Ratio, 0, 1));

    /// <summary>
    /// Ratio goes in as it is, without the clamp of GetQuaternion; rotations 90 degrees apart give
    /// 22.5 degrees at 0.25.
    /// </summary>
    public static Quaternion GetQuaternionSlerp<P>(this AInterpolation i, Func<P, Quaternion> read) where P : ALinked3DPoint =>
        Quaternion.Slerp(read((P)i.AA), read((P)i.AB), i.Ratio);
}
