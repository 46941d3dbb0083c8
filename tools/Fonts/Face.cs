using System.Globalization;
using System.Text;

namespace Sawmill.Fonts;

/// <summary>All glyphs of one weight: drawn, spaced, accented and kerned. Units: 2000 to the em, twice the text file's.</summary>
internal sealed class Face
{
    public const int Scale = 2, Em = 1000 * Scale;
    public readonly Weight Weight;
    public readonly List<Shape> Shapes = [];
    public readonly Dictionary<(int Left, int Right), int> Kerning;
    readonly Source source;
    readonly Skeleton skeleton;

    public Face(Source source, Weight weight)
    {
        (this.source, Weight, skeleton) = (source, weight, new(weight.Pen, weight.Wide));
        var drawn = source.Glyphs.AsParallel().AsOrdered().Select(Draw).ToList();
        Shapes.AddRange(drawn);
        foreach (var r in source.Compose.EnumerateRunes()) Compose(r);
        for (int i = 0; i < Shapes.Count; i++) Shapes[i].Index = i;
        Kerning = Sawmill.Fonts.Kerning.Measure(Shapes, source.Kerning);
    }

    Shape Draw(Glyph g)
    {
        var loops = Outline.Of(skeleton.Trace(g));
        static Dot Scaled(Dot d) => new(Math.Round(d.X * Scale), Math.Round(d.Y * Skeleton.Flat * Scale), d.On);
        loops = loops.Select(l => l.Select(Scaled).ToList()).ToList();
        var s = new Shape { Name = g.Name, Codes = g.Codes, Loops = loops };
        var (x0, _, x1, _) = s.Box;
        double left = g.Number("l") ?? 0, right = g.Number("r") ?? 0, side = 72 - Weight.Pen * .2;
        bool tall = Rune.IsUpper(s.Rune) || Rune.IsDigit(s.Rune);
        if (tall) side += 4;
        left = (left + Math.Max(16, side - .62 * Margins.White(s, true, tall))) * Scale;
        right = (right + Math.Max(16, side - .62 * Margins.White(s, false, tall))) * Scale;
        if (g.Number("adv") is double adv)      // fixed width: the glyph goes to the middle, moved by l
        {
            left = (adv * Scale - (x1 - x0)) / 2 + (g.Number("l") ?? 0) * Scale;
            right = adv * Scale - (x1 - x0) - left;
        }
        int move = (int)Math.Round(left) - x0;
        s.Loops = loops.Select(l => l.Select(d => d with { X = d.X + move }).ToList()).ToList();
        s.Advance = g.Number("adv") is double fix ? (int)(fix * Scale) : x1 + move + (int)Math.Round(right);
        g.Options["moved"] = (move / (double)Scale).ToString(CultureInfo.InvariantCulture);
        return s;
    }

    /// <summary>Builds an accented letter the way Unicode takes it apart.</summary>
    void Compose(Rune r)
    {
        var runes = r.ToString().Normalize(NormalizationForm.FormD).EnumerateRunes().ToList();
        Shape Coded(int code) => Shapes.First(s => s.Codes.Contains(code));
        var body = Coded(runes[0].Value);
        var glyph = source.Find(body.Name);
        // Unicode calls the Baltic comma a cedilla
        var marks = runes.Skip(1).Select(m => m.Value == 0x327 && "GKLNRTgklnrt".Contains((char)runes[0].Value) ? 0x326 : m.Value)
            .Select(m => source.Glyphs.First(g => g.Options.GetValueOrDefault("mark") == m.ToString("X4"))).ToList();
        if (marks.Any(m => m.Options["place"] == "top") && glyph.Options.TryGetValue("dotless", out var d))
            (body, glyph) = (Shapes.First(s => s.Name == d), source.Find(d));
        var s = new Shape { Name = "u" + r.Value.ToString("X4"), Codes = [r.Value], Advance = body.Advance };
        s.Parts.Add((body, 0, 0));
        var box = body.Box;
        double moved = glyph.Number("moved")!.Value, lift = Math.Max(0, box.Y1 / (double)Scale - Skeleton.XHeight);
        lift = lift < 60 ? 0 : lift < 200 ? Skeleton.CapHeight - Skeleton.XHeight - 12 : lift;
        double middle = (box.X0 + box.X1) / 2.0 / Scale, rise = 0;
        foreach (var m in marks)
        {
            var mark = Shapes.First(x => x.Name == m.Name);
            var mb = mark.Box;
            string place = m.Options["place"];
            double x = glyph.Number(place) is double at ? at * Weight.Wide + moved
                : place is "tail" or "horn" ? box.X1 / (double)Scale - 50 : middle;
            double y = place == "top" ? lift + rise : place == "horn" ? lift : 0;
            if (r.Value is > 0x385 and < 0x390) (x, y) = (box.X0 / (double)Scale - 20, 95);    // Greek capitals carry it in front
            double centre = m.Number("centre") is double c ? c * Weight.Wide + m.Number("moved")!.Value : (mb.X0 + mb.X1) / 2.0 / Scale;
            s.Parts.Add((mark, (int)Math.Round((x - centre) * Scale), (int)Math.Round(y * Scale)));
            if (place == "top") rise += (mb.Y1 - mb.Y0) / (double)Scale + 18;
        }
        // marks wider than their letter need room
        const int room = 10 * Scale;
        int left = Math.Max(0, room - s.Box.X0), right = Math.Max(0, s.Box.X1 + room - s.Advance);
        s.Parts = s.Parts.Select(p => (p.Of, p.DX + left, p.DY)).ToList();
        s.Advance += left + right;
        Shapes.Add(s);
    }
}
