using System.Buffers.Binary;
using System.Text;

namespace Sawmill.Fonts;

/// <summary>Writes a face as a TrueType file.</summary>
internal static class TrueType
{
    class Table : MemoryStream
    {
        public Table U8(params int[] v) { foreach (int x in v) WriteByte((byte)x); return this; }
        public Table U16(params int[] v) { foreach (int x in v) U8(x >> 8, x); return this; }
        public Table U32(params long[] v) { foreach (long x in v) U16((int)(x >> 16), (int)x); return this; }
        public Table Pad(int to) { while (Length % to != 0) WriteByte(0); return this; }
    }

    public static byte[] Write(Face f, Source source)
    {
        var shapes = f.Shapes;
        Table glyf = new(), loca = new(), hmtx = new();
        foreach (var s in shapes)
        {
            loca.U32(glyf.Length);
            hmtx.U16(s.Advance, s.Box.X0);
            if (s.Parts.Count > 0) Composite(glyf, s); else if (s.Loops.Count > 0) Simple(glyf, s);
            glyf.Pad(4);
        }
        loca.U32(glyf.Length);
        var boxes = shapes.Where(s => s.Dots.Any()).Select(s => s.Box).ToList();
        int x0 = boxes.Min(b => b.X0), y0 = boxes.Min(b => b.Y0), x1 = boxes.Max(b => b.X1), y1 = boxes.Max(b => b.Y1);
        int up = 960 * Face.Scale, down = 240 * Face.Scale;
        bool bold = f.Weight.Name == "Bold";
        int version = (int)(Source.Num(source.Info["version"]) * 65536);
        const long date = 3850000000;     // fixed, so that equal sources give equal files

        var head = new Table().U16(1, 0).U32(version, 0, 0x5F0F3CF5).U16(0x000B, Face.Em).U32(0, date, 0, date)
            .U16(x0, y0, x1, y1, bold ? 1 : 0, 8, 2, 1, 0);
        var hhea = new Table().U16(1, 0, up, -down, 0, shapes.Max(s => s.Advance), x0, shapes.Min(s => s.Advance - s.Box.X1),
            x1, 1, 0, 0, 0, 0, 0, 0, 0, shapes.Count);
        var maxp = new Table().U16(1, 0, shapes.Count, shapes.Max(s => s.Loops.Sum(l => l.Count)), shapes.Max(s => s.Loops.Count),
            shapes.Max(s => s.Parts.Count == 0 ? 0 : s.Dots.Count()), shapes.Max(s => s.Parts.Sum(p => p.Of.Loops.Count)),
            2, 0, 0, 0, 0, 0, 0, shapes.Max(s => s.Parts.Count), 1);
        int Height(string name) => shapes.First(s => s.Name == name).Box.Y1;
        var codes = Codes(shapes);
        var os2 = new Table().U16(4, (int)shapes.Where(s => s.Advance > 0).Average(s => s.Advance), f.Weight.Class, 5, 0)
            .U16(1300, 1200, 0, 280, 1300, 1200, 0, 960, 110, 600, 0).U8(2, 0, 0, 0, 0, 0, 0, 0, 0, 0)
            .U32(0xA000028F, 0x6A, 0, 0).U8('N', 'O', 'N', 'E').U16(bold ? 0xA0 : 0xC0, codes.Keys.Min(), codes.Keys.Max())
            .U16(up, -down, 0, Math.Max(up, y1), Math.Max(down, -y0)).U32(0x20000097, 0).U16(Height("x"), Height("H"), 0, 32, 2);

        var tables = new SortedDictionary<string, Table>(StringComparer.Ordinal)
        {
            ["head"] = head,
            ["hhea"] = hhea,
            ["maxp"] = maxp,
            ["OS/2"] = os2,
            ["hmtx"] = hmtx,
            ["cmap"] = Cmap(codes),
            ["loca"] = loca,
            ["glyf"] = glyf,
            ["kern"] = Kern(f),
            ["name"] = Name(f, source),
            ["post"] = new Table().U32(0x30000, 0).U16(-200, 100).U32(0, 0, 0, 0, 0),
            ["gasp"] = new Table().U16(1, 1, 0xFFFF, 0xA),
        };
        return Assemble(tables);
    }

    static void Simple(Table t, Shape s)
    {
        var (x0, y0, x1, y1) = s.Box;
        t.U16(s.Loops.Count, x0, y0, x1, y1);
        int end = -1;
        foreach (var l in s.Loops) t.U16(end += l.Count);
        t.U16(0);
        Table flags = new(), xs = new(), ys = new();
        int px = 0, py = 0;
        foreach (var d in s.Dots)
        {
            int dx = (int)d.X - px, dy = (int)d.Y - py;
            flags.U8((d.On ? 1 : 0) | Delta(xs, dx, 0x02, 0x10) | Delta(ys, dy, 0x04, 0x20));
            (px, py) = ((int)d.X, (int)d.Y);
        }
        t.Write(flags.ToArray());
        t.Write(xs.ToArray());
        t.Write(ys.ToArray());
    }

    static int Delta(Table t, int d, int isByte, int same)
    {
        if (d == 0) return same;
        if (Math.Abs(d) < 256) { t.U8(Math.Abs(d)); return isByte | (d > 0 ? same : 0); }
        t.U16(d);
        return 0;
    }

    static void Composite(Table t, Shape s)
    {
        var (x0, y0, x1, y1) = s.Box;
        t.U16(-1, x0, y0, x1, y1);
        for (int i = 0; i < s.Parts.Count; i++)
            t.U16(0x0007 | (i < s.Parts.Count - 1 ? 0x20 : 0), s.Parts[i].Of.Index, s.Parts[i].DX, s.Parts[i].DY);
    }

    static SortedDictionary<int, int> Codes(List<Shape> shapes)
    {
        var codes = new SortedDictionary<int, int>();
        foreach (var s in shapes) foreach (int c in s.Codes) codes.Add(c, s.Index);
        return codes;
    }

    static Table Cmap(SortedDictionary<int, int> codes)
    {
        // runs of codes whose glyph numbers rise together
        var runs = new List<(int From, int To, int Delta)>();
        foreach (var (c, g) in codes)
            if (runs.Count > 0 && runs[^1].To == c - 1 && runs[^1].Delta == g - c) runs[^1] = runs[^1] with { To = c };
            else runs.Add((c, c, g - c));
        runs.Add((0xFFFF, 0xFFFF, 1));
        int n = runs.Count, log = (int)Math.Log2(n), range = 2 << log;
        var t = new Table().U16(0, 2, 0, 3).U32(20).U16(3, 1).U32(20);
        t.U16(4, 16 + 8 * n, 0, 2 * n, range, log, 2 * n - range);
        foreach (var r in runs) t.U16(r.To);
        t.U16(0);
        foreach (var r in runs) t.U16(r.From);
        foreach (var r in runs) t.U16(r.Delta);
        foreach (var _ in runs) t.U16(0);
        return t;
    }

    static Table Kern(Face f)
    {
        int n = f.Kerning.Count, log = (int)Math.Log2(n), range = 6 << log;
        var t = new Table().U16(0, 1, 0, 14 + 6 * n, 1, n, range, log, 6 * n - range);
        foreach (var (p, k) in f.Kerning.OrderBy(p => p.Key)) t.U16(p.Left, p.Right, k);
        return t;
    }

    static Table Name(Face f, Source source)
    {
        string family = source.Info["family"], style = f.Weight.Name, full = family + " " + style;
        bool bold = style == "Bold";
        var names = new SortedDictionary<int, string>
        {
            [0] = "Made for this game from its own skeletons.",
            [1] = bold ? family : full,
            [2] = bold ? "Bold" : "Regular",
            [3] = full + " " + source.Info["version"],
            [4] = full,
            [5] = "Version " + source.Info["version"],
            [6] = family + "-" + style,
        };
        if (!bold) (names[16], names[17]) = (family, style);
        var t = new Table().U16(0, names.Count, 6 + 12 * names.Count);
        int at = 0;
        foreach (var (id, s) in names) { t.U16(3, 1, 0x409, id, 2 * s.Length, at); at += 2 * s.Length; }
        foreach (var s in names.Values) t.Write(Encoding.BigEndianUnicode.GetBytes(s));
        return t;
    }

    static byte[] Assemble(SortedDictionary<string, Table> tables)
    {
        static uint Sum(byte[] b)
        {
            uint sum = 0;
            for (int i = 0; i < b.Length; i += 4) sum += BinaryPrimitives.ReadUInt32BigEndian(b.AsSpan(i));
            return sum;
        }
        int n = tables.Count, log = (int)Math.Log2(n), at = 12 + 16 * n;
        var file = new Table().U32(0x10000).U16(n, 16 << log, log, 16 * n - (16 << log));
        int head = 0;
        foreach (var (tag, t) in tables)
        {
            long length = t.Length;
            if (tag == "head") head = at;
            file.Write(Encoding.ASCII.GetBytes(tag));
            file.U32(Sum(t.Pad(4).ToArray()), at, length);
            at += (int)t.Length;
        }
        foreach (var t in tables.Values) file.Write(t.ToArray());
        var all = file.ToArray();
        BinaryPrimitives.WriteUInt32BigEndian(all.AsSpan(head + 8), 0xB1B0AFBA - Sum(all));
        return all;
    }
}
