namespace Sawmill.Fonts;

/// <summary>A letter as the text file draws it.</summary>
internal sealed class Glyph(string name)
{
    public string Name => name;

    /// <summary>The characters that it stands for.</summary>
    public List<int> Codes { get; } = [];

    public Dictionary<string, string> Options { get; } = [];

    public List<List<Piece>> Strokes { get; } = [];

    public double? Number(string option) => Options.TryGetValue(option, out string? text) ? Source.Number(text) : null;
}
