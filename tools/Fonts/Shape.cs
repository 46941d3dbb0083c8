using System.Text;

namespace Sawmill.Fonts;

/// <summary>A finished glyph. Accented letters have parts instead of outlines.</summary>
internal sealed class Shape
{
    public required string Name;
    public List<int> Codes = [];
    public List<List<Dot>> Loops = [];
    public List<(Shape Of, int DX, int DY)> Parts = [];
    public int Advance, Index;

    public IEnumerable<Dot> Dots => Parts.Count == 0 ? Loops.SelectMany(l => l)
        : Parts.SelectMany(p => p.Of.Dots.Select(d => d with { X = d.X + p.DX, Y = d.Y + p.DY }));
    public (int X0, int Y0, int X1, int Y1) Box => !Dots.Any() ? default
        : ((int)Dots.Min(d => d.X), (int)Dots.Min(d => d.Y), (int)Dots.Max(d => d.X), (int)Dots.Max(d => d.Y));
    public Rune Rune => new(Codes.FirstOrDefault(' '));
}
