/*
 * Reads the skeletons line by line into lists that the font builder uses. An indented line adds
 * strokes to the glyph opened last; otherwise the first word picks a setting, and an unknown word
 * opens a new glyph. Order matters: a pen line holds for the glyphs below it until the next one,
 * and a glyph can borrow strokes only from glyphs already read.
 */
using System.Globalization;

namespace Sawmill.Fonts;

/// <summary>The text file with all skeletons. The README explains the notation.</summary>
internal sealed class Source
{
    /// <summary>The width factor of the glyphs that follow.</summary>
    private string _pen = "1";

    public Source(string file)
    {
        foreach (string line in File.ReadLines(file))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // Only a # with a space after it starts a comment, so a line with # alone opens a
            // glyph.
            if (words.Length > 0 && !line.StartsWith("# ")) Read(words, isStroke: line[0] == ' ');
        }
    }

    /// <summary>The family's name and version.</summary>
    public Dictionary<string, string> Info { get; } = [];

    public List<Weight> Weights { get; } = [];

    public List<Glyph> Glyphs { get; } = [];

    /// <summary>The letters that are put together from others.</summary>
    public string Compose { get; private set; } = "";

    public Dictionary<string, int> Kerning { get; } = [];

    /// <summary>
    /// Numbers have a decimal point whatever the machine's language.
    /// </summary>
    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    public Glyph Find(string name) => Glyphs.First(glyph => glyph.Name == name);

    private void Read(string[] words, bool isStroke)
    {
        switch (words[0])
        {
            // Stands first so that indentation wins over the keywords. Strokes before the first
            // glyph throw.
            case var _ when isStroke: Glyphs[^1].Strokes.AddRange(ReadStrokes(words)); break;
            case "weight": Weights.Add(new(words[1], int.Parse(words[2]), Number(words[3]), Number(words[4]))); break;
            // Several lines add up, and the spaces between words are lost.
            case "compose": Compose += string.Concat(words[1..]); break;
            case "kern": foreach (string pair in words[2..]) Kerning[pair] = int.Parse(words[1]); break;
            case "pen": _pen = words[1]; break;
            case "family" or "version": Info[words[0]] = string.Join(' ', words[1..]); break;
            default: Glyphs.Add(ReadHeader(words)); break;
        }
    }

    private Glyph ReadHeader(string[] words)
    {
        Glyph glyph = new(words[0]) { Options = { ["pen"] = _pen } };
        // The name is looked at too: "a U+0430 pen=0.9" gives the codes 0x61 and 0x430 and
        // replaces the pen taken from above. Longer words without = add nothing.
        foreach (string word in words)
        {
            int code = word.Length == 1 ? word[0] : word.StartsWith("U+") ? Convert.ToInt32(word[2..], 16) : 0;
            if (code != 0 && !glyph.Codes.Contains(code)) glyph.Codes.Add(code);
            else if (code == 0 && word.Split('=', 2) is [var option, var value]) glyph.Options[option] = value;
        }
        return glyph;
    }

    private IEnumerable<List<Piece>> ReadStrokes(string[] words)
    {
        if (words[0][0] != '@') return [ReadStroke(words)];
        // Those of another glyph, moved.
        V by = words.Length > 1 ? ReadPoint(words[1]) : default;
        // Makes new lists, so the other glyph stays as it is. The handles are places on the grid
        // as well and must move along with P.
        return Find(words[0][1..]).Strokes.Select(stroke =>
            stroke.ConvertAll(piece => piece with { C1 = piece.C1 + by, C2 = piece.C2 + by, P = piece.P + by }));
    }

    private static List<Piece> ReadStroke(string[] words)
    {
        List<Piece> pieces = [];
        for (int i = 0; i < words.Length; i++)
        {
            char kind = char.IsLetter(words[i][0]) ? words[i][0] : 'l';
            V first = default, second = default;
            // A curve takes three words, as in "c0,10 20,30 40,30"; i stops at the last, which is
            // read like any other end point.
            if (kind == 'c') (first, second) = (ReadPoint(words[i++][1..]), ReadPoint(words[i++]));
            (string word, double tension) = Cut(words[i].TrimStart('v', 'h'), '~', 0.6);
            (word, double width) = Cut(word, '*', 1);
            // The tension is cut off before the width, so a word must be written in the order
            // h100,0*0.8~0.5.
            pieces.Add(new(kind, first, second, ReadPoint(word), width, tension));
        }
        return pieces;
    }

    /// <summary>Takes a number off a word that stands behind a sign.</summary>
    private static (string Word, double Number) Cut(string word, char sign, double otherwise) =>
        word.IndexOf(sign) is > 0 and var at ? (word[..at], Number(word[(at + 1)..])) : (word, otherwise);

    private static V ReadPoint(string text) => text.Split(',') is [var x, var y]
        ? new(Number(x), Number(y))
        : throw new FormatException($"\"{text}\" is no point. Write 0,390.");
}
