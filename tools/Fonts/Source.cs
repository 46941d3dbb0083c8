using System.Globalization;

namespace Sawmill.Fonts;

/// <summary>The text file with all skeletons. The README explains the notation.</summary>
internal sealed class Source
{
    public Dictionary<string, string> Info = [];
    public List<Weight> Weights = [];
    public List<Glyph> Glyphs = [];
    public string Compose = "";
    public Dictionary<string, int> Kerning = [];

    public static double Num(string s) => double.Parse(s, CultureInfo.InvariantCulture);
    public Glyph Find(string name) => Glyphs.First(g => g.Name == name);

    public Source(string file)
    {
        double pen = 1;
        foreach (var raw in File.ReadAllLines(file))
        {
            var w = raw.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (w.Length == 0 || raw.StartsWith("# ")) continue;
            if (raw[0] == ' ') Glyphs[^1].Strokes.AddRange(Stroke(w));
            else if (w[0] == "weight") Weights.Add(new(w[1], int.Parse(w[2]), Num(w[3]), Num(w[4])));
            else if (w[0] == "compose") Compose += string.Concat(w[1..]);
            else if (w[0] == "kern") foreach (var pair in w[2..]) Kerning[pair] = int.Parse(w[1]);
            else if (w[0] == "pen") pen = Num(w[1]);
            else if (w[0] is "family" or "version") Info[w[0]] = string.Join(' ', w[1..]);
            else Glyphs.Add(Header(w, pen));
        }
    }

    static Glyph Header(string[] words, double pen)
    {
        var g = new Glyph(words[0]);
        g.Options["pen"] = pen.ToString(CultureInfo.InvariantCulture);
        foreach (var w in words)
            if (w.StartsWith("U+") || w.Length == 1) g.Codes.Add(w.Length == 1 ? w[0] : Convert.ToInt32(w[2..], 16));
            else if (w.Contains('=')) g.Options[w[..w.IndexOf('=')]] = w[(w.IndexOf('=') + 1)..];
        g.Codes = g.Codes.Distinct().ToList();
        return g;
    }

    IEnumerable<List<Piece>> Stroke(string[] words)
    {
        if (words[0][0] == '@')     // borrow the strokes of another glyph, moved
        {
            var by = words.Length > 1 ? Point(words[1]) : default;
            return Find(words[0][1..]).Strokes.Select(s => s.Select(p => p with { C1 = p.C1 + by, C2 = p.C2 + by, P = p.P + by }).ToList());
        }
        var pieces = new List<Piece>();
        for (int i = 0; i < words.Length; i++)
        {
            char kind = char.IsLetter(words[i][0]) ? words[i][0] : 'l';
            V c1 = default, c2 = default;
            if (kind == 'c') (c1, c2) = (Point(words[i++][1..]), Point(words[i++]));
            var w = words[i].TrimStart('v', 'h');
            double width = 1, tension = .6;
            if (w.IndexOf('~') is > 0 and var t) (tension, w) = (Num(w[(t + 1)..]), w[..t]);
            if (w.IndexOf('*') is > 0 and var k) (width, w) = (Num(w[(k + 1)..]), w[..k]);
            pieces.Add(new(kind, c1, c2, Point(w), width, tension));
        }
        return [pieces];
    }

    static V Point(string s) => new(Num(s[..s.IndexOf(',')]), Num(s[(s.IndexOf(',') + 1)..]));
}
