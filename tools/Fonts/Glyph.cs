namespace Sawmill.Fonts;

/// <summary>A letter as the text file draws it.</summary>
internal sealed class Glyph(string name)
{
    public string Name { get; } = name;
    public List<int> Codes = [];
    public Dictionary<string, string> Options = [];
    public List<List<Piece>> Strokes = [];
    public double? Number(string key) => Options.TryGetValue(key, out var v) ? Source.Num(v) : null;
}
