namespace Sawmill.Fonts;

/// <summary>A point of an outline; those off the curve pull it towards them.</summary>
internal readonly record struct Dot(double X, double Y, bool On);
