/*
 * Fixes the point type of AInterpolation to LinkedPoint, adding no members.
 */
namespace OstrelExtra.Points;

public sealed class Interpolation : AInterpolation<LinkedPoint>;
