/*
 * Names itself as the type argument of ALinked3DPoint, adding no members.
 */
namespace OstrelExtra.Points;

public sealed class LinkedPoint : ALinked3DPoint<LinkedPoint>;
