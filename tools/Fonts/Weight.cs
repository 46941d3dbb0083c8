namespace Sawmill.Fonts;

/// <summary>One of the family's faces: its stroke width and how much wider its letters are.</summary>
internal sealed record Weight(string Name, int Class, double Pen, double Wide);
