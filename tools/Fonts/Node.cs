namespace Sawmill.Fonts;

/// <summary>A sample of an edge: its place, its direction before and after it, and whether a curve must end here.</summary>
internal readonly record struct Node(V P, double In, double Out, bool Break);
