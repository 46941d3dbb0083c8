using System.Text;

namespace Sawmill.Fonts;

/// <summary>A finished glyph. Accented letters have parts instead of outlines.</summary>
internal sealed class Shape
{
    public required string Name { get; init; }

    public List<int> Codes { get; init; } = [];

    public List<List<Dot>> Loops { get; set; } = [];

    public List<(Shape Of, int DX, int DY)> Parts { get; set; } = [];

    public int Advance { get; set; }

    /// <summary>Its place in the font.</summary>
    public int Index { get; set; }

    /// <summary>How far it stands to the right of where the text file draws it, in the units of that file.</summary>
    public double Moved { get; set; }

    public Rune Rune => new(Codes.FirstOrDefault(' '));

    public IEnumerable<Dot> Dots => Parts.Count == 0
        ? Loops.SelectMany(loop => loop)
        : Parts.SelectMany(part => part.Of.Dots.Select(dot => dot with { X = dot.X + part.DX, Y = dot.Y + part.DY }));

    public (int X0, int Y0, int X1, int Y1) Box => Dots.Any()
        ? ((int)Dots.Min(dot => dot.X), (int)Dots.Min(dot => dot.Y), (int)Dots.Max(dot => dot.X), (int)Dots.Max(dot => dot.Y))
        : default;
}
