namespace Sawmill.Fonts;

/// <summary>One piece of a stroke: from the previous point to P by a line, a quarter turn or a free curve.</summary>
internal readonly record struct Piece(char Kind, V C1, V C2, V P, double Width, double Tension);
