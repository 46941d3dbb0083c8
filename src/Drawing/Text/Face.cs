using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Drawing;

/// <summary>A typeface that can shape letters. It remembers what it shaped.</summary>
internal sealed class Face
{
    private const int Remembered = 4000;
    private static readonly Tag Kerning = Tag.Parse("kern");

    private readonly Font _font;
    private readonly SKFont _letters;
    private readonly float _unit;
    private readonly Dictionary<string, GlyphRun> _rightwards = [], _leftwards = [];

    public Face(SKTypeface typeface, int weight)
    {
        Typeface = typeface;
        IsTooThin = typeface.FontWeight < weight - 150;
        using Blob blob = typeface.OpenStream(out int index).ToHarfBuzzBlob();
        using HarfBuzzSharp.Face face = new(blob, index);
        _unit = 1f / face.UnitsPerEm;
        _font = new(face);
        _font.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        _letters = new(typeface, 1);
        // Capitals and figures stand in the middle of their line.
        SKFontMetrics metrics = _letters.Metrics;
        float height = metrics.Descent - metrics.Ascent;
        Ascent = (height + metrics.CapHeight) / 2;
        Descent = height - Ascent;
    }

    public SKTypeface Typeface { get; }

    /// <summary>Its letters have to be thickened to stand beside the game's own.</summary>
    public bool IsTooThin { get; }

    /// <summary>How far a line reaches above and below its baseline, for a text size of 1.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    public bool Has(int character) => _letters.ContainsGlyph(character);

    public GlyphRun Shape(ReadOnlySpan<char> letters, bool leftwards)
    {
        Dictionary<string, GlyphRun> runs = leftwards ? _leftwards : _rightwards;
        var lookup = runs.GetAlternateLookup<ReadOnlySpan<char>>();
        if (lookup.TryGetValue(letters, out GlyphRun? known)) return known;
        if (runs.Count == Remembered) runs.Clear();
        return lookup[letters] = Make(letters, leftwards);
    }

    private GlyphRun Make(ReadOnlySpan<char> letters, bool leftwards)
    {
        using Buffer buffer = new();
        buffer.AddUtf16(letters);
        buffer.GuessSegmentProperties();
        buffer.Direction = leftwards ? Direction.RightToLeft : Direction.LeftToRight;
        _font.Shape(buffer, FeaturesFor(letters));

        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        ushort[] glyphs = new ushort[infos.Length];
        SKPoint[] places = new SKPoint[infos.Length];
        int[] owners = new int[infos.Length];
        float[] advances = new float[infos.Length];
        float pen = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            glyphs[i] = (ushort)infos[i].Codepoint;
            owners[i] = (int)infos[i].Cluster;
            places[i] = new(pen + positions[i].XOffset * _unit, -positions[i].YOffset * _unit);
            advances[i] = positions[i].XAdvance * _unit;
            pen += advances[i];
        }
        return new(glyphs, places, owners, advances, pen);
    }

    /// <summary>Figures keep their equal widths, so that a running counter stands still.</summary>
    private static Feature[] FeaturesFor(ReadOnlySpan<char> letters)
    {
        List<Feature>? features = null;
        for (int i = 0; i < letters.Length; i++)
            if (char.IsAsciiDigit(letters[i])) (features ??= []).Add(new(Kerning, 0, (uint)i, (uint)i + 1));
        return features?.ToArray() ?? [];
    }
}
