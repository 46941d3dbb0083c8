/*
 * Turns a face and its source into the bytes of a TrueType file. The constructor maps character
 * codes to glyph numbers and finds the box around the shapes; the private Write then fills one
 * FontTable per tag, and Join puts them behind each other. Outlines, offsets and widths follow the
 * order of _shapes, while characters and compound glyphs refer to Shape.Index, so a shape's index
 * has to equal its place in that list.
 */
using System.Buffers.Binary;
using System.Text;

namespace Sawmill.Fonts;

/// <summary>Writes a face as a TrueType file. The order of numbers in each table is that of the format.</summary>
internal sealed class TrueType
{
    /// <summary>How far lines reach above and below their baseline.</summary>
    private const int Up = 960 * Face.Scale, Down = 240 * Face.Scale;

    /// <summary>The date of every file, so that equal sources give equal ones.</summary>
    private const long Date = 3850000000;

    private const int SumPlace = 8;

    private readonly Face _face;
    private readonly Source _source;
    private readonly List<Shape> _shapes;
    private readonly bool _isBold;
    private readonly SortedDictionary<int, int> _glyphByCode = [];
    private readonly (int X0, int Y0, int X1, int Y1) _box;

    private TrueType(Face face, Source source)
    {
        (_face, _source, _shapes, _isBold) = (face, source, face.Shapes, face.Weight.Name == "Bold");
        foreach (Shape shape in _shapes)
            foreach (int code in shape.Codes) _glyphByCode.Add(code, shape.Index);
        (int X0, int Y0, int X1, int Y1)[] boxes = [.. _shapes.Where(shape => shape.Dots.Any()).Select(shape => shape.Box)];
        // Blank shapes don't count, but at least one shape must have dots, since Min and Max throw
        // on an empty list.
        _box = (boxes.Min(b => b.X0), boxes.Min(b => b.Y0), boxes.Max(b => b.X1), boxes.Max(b => b.Y1));
    }

    public static byte[] Write(Face face, Source source) => new TrueType(face, source).Write();

    private byte[] Write()
    {
        FontTable outlines = new(), places = new(), widths = new();
        foreach (Shape shape in _shapes)
        {
            // Noted before the outline is added. A shape with neither parts nor loops adds
            // nothing, so its offset equals the next one, which marks an empty glyph.
            places.U32(outlines.Length);
            widths.U16(shape.Advance, shape.Box.X0);
            if (shape.Parts.Count > 0) AddParts(outlines, shape);
            else if (shape.Loops.Count > 0) AddOutline(outlines, shape);
            outlines.Pad(4);
        }
        places.U32(outlines.Length);
        // Ordinal order puts OS/2 before the lower-case tags; the format wants its tags in
        // ascending byte order.
        return Join(new(StringComparer.Ordinal)
        {
            ["head"] = Head(),
            ["hhea"] = LineMetrics(),
            ["maxp"] = Limits(),
            ["OS/2"] = SystemMetrics(),
            ["hmtx"] = widths,
            ["cmap"] = Characters(),
            ["loca"] = places,
            ["glyf"] = outlines,
            ["kern"] = Kerning(),
            ["name"] = Names(),
            ["post"] = new FontTable().U32(0x30000, 0).U16(-200, 100).U32(0, 0, 0, 0, 0),
            ["gasp"] = new FontTable().U16(1, 1, 0xFFFF, 0xA),
        });
    }

    private static void AddOutline(FontTable into, Shape shape)
    {
        (int x0, int y0, int x1, int y1) = shape.Box;
        into.U16(shape.Loops.Count, x0, y0, x1, y1);
        int end = -1;
        // Each loop is given by the number of its last dot: loops of 4 and 3 dots give 3 and 6.
        foreach (List<Dot> loop in shape.Loops) into.U16(end += loop.Count);
        into.U16(0);
        FontTable flags = new(), xs = new(), ys = new();
        int x = 0, y = 0;
        foreach (Dot dot in shape.Dots)
        {
            // Steps are taken between whole positions, so what the casts cut off doesn't add up
            // along the outline. The position runs on from one loop to the next.
            flags.U8((dot.On ? 1 : 0) | AddStep(xs, (int)dot.X - x, 0x02, 0x10) | AddStep(ys, (int)dot.Y - y, 0x04, 0x20));
            (x, y) = ((int)dot.X, (int)dot.Y);
        }
        foreach (FontTable part in new[] { flags, xs, ys }) part.WriteTo(into);
    }

    /// <summary>Writes a way as shortly as it can be; answers the flags that say how.</summary>
    private static int AddStep(FontTable into, int step, int isByte, int isNoneOrUp)
    {
        if (step == 0) return isNoneOrUp;
        // A step of 5 becomes the byte 5 with both flags, -5 the byte 5 with isByte alone, and 300
        // two bytes with no flag.
        if (Math.Abs(step) < 256)
        {
            into.U8(Math.Abs(step));
            return isByte | (step > 0 ? isNoneOrUp : 0);
        }
        into.U16(step);
        return 0;
    }

    private static void AddParts(FontTable into, Shape shape)
    {
        const int wholeSteps = 0x7, moreFollow = 0x20;
        (int x0, int y0, int x1, int y1) = shape.Box;
        into.U16(-1, x0, y0, x1, y1);
        for (int i = 0; i < shape.Parts.Count; i++)
        {
            (Shape of, int dx, int dy) = shape.Parts[i];
            // The last part must lack moreFollow, or readers would take the bytes after it for
            // another part.
            into.U16(wholeSteps | (i < shape.Parts.Count - 1 ? moreFollow : 0), of.Index, dx, dy);
        }
    }

    /// <summary>
    /// The revision is a fixed-point number: 1.5 becomes 98304. The 0 after it is the slot for the
    /// sum that Join fills in, and the 1 near the end declares 4-byte offsets in loca.
    /// </summary>
    private FontTable Head() => new FontTable()
        .U16(1, 0).U32((int)(Source.Number(_source.Info["version"]) * 65536), 0, 0x5F0F3CF5).U16(0x000B, Face.Em)
        .U32(0, Date, 0, Date).U16(_box.X0, _box.Y0, _box.X1, _box.Y1, _isBold ? 1 : 0, 8, 2, 1, 0);

    private FontTable LineMetrics() => new FontTable()
        .U16(1, 0, Up, -Down, 0, _shapes.Max(s => s.Advance), _box.X0, _shapes.Min(s => s.Advance - s.Box.X1), _box.X1)
        .U16(1, 0, 0, 0, 0, 0, 0, 0, _shapes.Count);

    /// <summary>
    /// The closing 1 says that parts are plain outlines, so no part may itself be made of parts.
    /// </summary>
    private FontTable Limits() => new FontTable()
        .U16(1, 0, _shapes.Count, _shapes.Max(s => s.Loops.Sum(loop => loop.Count)), _shapes.Max(s => s.Loops.Count))
        .U16(_shapes.Max(s => s.Parts.Count == 0 ? 0 : s.Dots.Count()), _shapes.Max(s => s.Parts.Sum(p => p.Of.Loops.Count)))
        .U16(2, 0, 0, 0, 0, 0, 0, _shapes.Max(s => s.Parts.Count), 1);

    private FontTable SystemMetrics() => new FontTable()
        .U16(4, (int)_shapes.Where(s => s.Advance > 0).Average(s => s.Advance), _face.Weight.Class, 5, 0)
        .U16(1300, 1200, 0, 280, 1300, 1200, 0, 960, 110, 600, 0).U8(2, 0, 0, 0, 0, 0, 0, 0, 0, 0)
        .U32(0xA000028F, 0x6A, 0, 0).U8('N', 'O', 'N', 'E')
        .U16(_isBold ? 0xA0 : 0xC0, _glyphByCode.Keys.Min(), _glyphByCode.Keys.Max())
        .U16(Up, -Down, 0, Math.Max(Up, _box.Y1), Math.Max(Down, -_box.Y0)).U32(0x20000097, 0)
        .U16(HeightOf("x"), HeightOf("H"), 0, 32, 2);

    /// <summary>
    /// First throws if there is no such shape, so every face needs an x and an H.
    /// </summary>
    private int HeightOf(string name) => _shapes.First(shape => shape.Name == name).Box.Y1;

    private FontTable Characters()
    {
        // Runs of codes whose glyph numbers rise together.
        List<(int From, int To, int Step)> runs = [];
        foreach ((int code, int glyph) in _glyphByCode)
        {
            // Codes 65, 66 and 67 with glyphs 1, 2 and 3 share the step -64 and form one run. This
            // relies on _glyphByCode being sorted by code.
            if (runs is [.., var last] && last.To == code - 1 && last.Step == glyph - code) runs[^1] = last with { To = code };
            else runs.Add((code, code, glyph - code));
        }
        // The format demands a closing run at 0xFFFF; its step of 1 wraps round to glyph 0.
        runs.Add((0xFFFF, 0xFFFF, 1));
        // Both entries, Unicode and Windows, point to the same map at byte 20, right behind them:
        // 4 + 2 * 8.
        FontTable table = new FontTable().U16(0, 2, 0, 3).U32(20).U16(3, 1).U32(20).U16(4, 16 + 8 * runs.Count, 0, 2 * runs.Count);
        AddSearch(table, runs.Count, 2);
        foreach ((_, int to, _) in runs) table.U16(to);
        table.U16(0);
        foreach ((int from, _, _) in runs) table.U16(from);
        foreach ((_, _, int step) in runs) table.U16(step);
        foreach (var _ in runs) table.U16(0);
        return table;
    }

    private FontTable Kerning()
    {
        FontTable table = new FontTable().U16(0, 1, 0, 14 + 6 * _face.Kerning.Count, 1, _face.Kerning.Count);
        AddSearch(table, _face.Kerning.Count, 6);
        // Readers search the pairs by halves, so they are sorted by left glyph, then by right.
        foreach (((int left, int right), int move) in _face.Kerning.OrderBy(pair => pair.Key)) table.U16(left, right, move);
        return table;
    }

    /// <summary>Where readers begin who halve their way through sorted entries: at the largest power of 2.</summary>
    private static void AddSearch(FontTable into, int entries, int size)
    {
        // 12 entries of 16 bytes give a log of 3, a range of 128 and a rest of 64.
        int log = (int)Math.Log2(entries), range = size << log;
        into.U16(range, log, size * entries - range);
    }

    private FontTable Names()
    {
        string family = _source.Info["family"], style = _face.Weight.Name, full = $"{family} {style}", version = _source.Info["version"];
        SortedDictionary<int, string> names = new()
        {
            [0] = "Made for this game from its own skeletons.",
            [1] = _isBold ? family : full,
            [2] = _isBold ? "Bold" : "Regular",
            [3] = $"{full} {version}",
            [4] = full,
            [5] = $"Version {version}",
            [6] = $"{family}-{style}",
        };
        // Names 1 and 2 know only Regular and Bold here, so other weights use their full name as
        // family there and keep the true family and style in 16 and 17.
        if (!_isBold) (names[16], names[17]) = (family, style);
        FontTable table = new FontTable().U16(0, names.Count, 6 + 12 * names.Count);
        int place = 0;
        foreach ((int id, string name) in names)
        {
            table.U16(3, 1, 0x409, id, 2 * name.Length, place);
            place += 2 * name.Length;
        }
        foreach (string name in names.Values) table.Write(Encoding.BigEndianUnicode.GetBytes(name));
        return table;
    }

    /// <summary>Puts the tables behind a list of their places, and the sum of it all into the head.</summary>
    private static byte[] Join(SortedDictionary<string, FontTable> tables)
    {
        FontTable file = new FontTable().U32(0x10000).U16(tables.Count);
        AddSearch(file, tables.Count, 16);
        int place = 12 + 16 * tables.Count, head = 0;
        foreach ((string tag, FontTable table) in tables)
        {
            // The list holds the length without padding, so it is read before Pad lengthens the
            // table; place moves on by the padded length.
            long length = table.Length;
            if (tag == "head") head = place;
            file.Write(Encoding.ASCII.GetBytes(tag));
            file.U32(SumOf(table.Pad(4).ToArray()), place, length);
            place += (int)table.Length;
        }
        foreach (FontTable table in tables.Values) table.WriteTo(file);
        byte[] bytes = file.ToArray();
        // The sums were taken while this slot was 0. The difference, with unsigned wrap-around,
        // brings the sum of the whole file to the constant that the format asks for.
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(head + SumPlace), 0xB1B0AFBA - SumOf(bytes));
        return bytes;
    }

    /// <summary>
    /// The length must be a multiple of 4, or the last read throws.
    /// </summary>
    private static uint SumOf(byte[] bytes)
    {
        uint sum = 0;
        for (int i = 0; i < bytes.Length; i += 4) sum += BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(i));
        return sum;
    }
}
