namespace Sawmill.Fonts;

/// <summary>A place on a stroke's middle line: position, direction, half width.</summary>
internal readonly record struct Spot(V P, V T, double R);
