/*
 * Derives kerning from the white beside each glyph. The constructor keeps letters and marks,
 * measures their right and left edges row by row, and takes the weights of n beside n and H beside
 * H as goals. Moves tries the pairs that can meet in text, and MoveOf searches for the move that
 * reaches the goal. Measure collects the results and puts the moves given by hand over them.
 */
using System.Text;

namespace Sawmill.Fonts;

/// <summary>Moves each pair of letters until the white between them weighs as much as between two plain stems.</summary>
internal sealed class Kerning
{
    // What one table of the font file can hold.
    private const int MostPairs = 10900;
    private const int SmallestMove = 8 * Face.Scale;
    private const string Quotes = "'\"‘’“”", Marks = Quotes + ".,:;-–—„«»‹›/()?!*&";

    private readonly List<Shape> _shapes;
    /// <summary>
    /// White by row, from the advance line and from 0, in units of the text file. The same row is
    /// the same height in both, so the two can be added.
    /// </summary>
    private readonly Dictionary<Shape, double[]> _right, _left;
    private readonly double _betweenSmall, _betweenCapitals;

    private Kerning(List<Shape> shapes)
    {
        _shapes = [.. shapes.Where(s => s.Codes.Any(c => Rune.IsLetter(new(c)) || Marks.Contains((char)c)))];
        _right = _shapes.ToDictionary(s => s, s => Soften(Margins.Edge(s, false, s.Advance)));
        _left = _shapes.ToDictionary(s => s, s => Soften(Margins.Edge(s, true, 0)));
        _betweenSmall = Weight(Named(shapes, "n"), Named(shapes, "n"), 0);
        _betweenCapitals = Weight(Named(shapes, "H"), Named(shapes, "H"), 0);
    }

    /// <param name="byHand">Pairs of characters whose move is given.</param>
    public static Dictionary<(int Left, int Right), int> Measure(List<Shape> shapes, Dictionary<string, int> byHand)
    {
        Dictionary<(int, int), int> moves = [];
        foreach ((Shape a, Shape b, int move) in new Kerning(shapes).Moves()) moves[(a.Index, b.Index)] = move;
        // Runs last so that these moves win; neither SmallestMove nor MostPairs limits them. The
        // first character names the left glyph, the rest the right one.
        foreach ((string pair, int move) in byHand)
            moves[(Named(shapes, pair[..1]).Index, Named(shapes, pair[1..]).Index)] = move * Face.Scale;
        return moves;
    }

    private static Shape Named(List<Shape> shapes, string name) => shapes.First(s => s.Name == name);

    /// <summary>
    /// Pairs with the fewest parts come first, so the cut at MostPairs drops accented letters
    /// before plain ones. The indices settle ties, which keeps the parallel result the same from
    /// run to run.
    /// </summary>
    private IEnumerable<(Shape A, Shape B, int Move)> Moves() => _shapes.AsParallel()
        .SelectMany(a => _shapes.Select(b => (A: a, B: b, Move: MeetInText(a, b) ? MoveOf(a, b) : 0)))
        .Where(p => Math.Abs(p.Move) >= SmallestMove)
        .OrderBy(p => p.A.Parts.Count + p.B.Parts.Count).ThenByDescending(p => Math.Abs(p.Move))
        .ThenBy(p => p.A.Index).ThenBy(p => p.B.Index)
        .Take(MostPairs);

    /// <summary>Letters of one script, or a letter and a mark.</summary>
    private static bool MeetInText(Shape a, Shape b)
    {
        // A beside Ж gives 1 and 4 and is left out; A beside a full stop passes, two marks do not.
        List<int> ofA = [.. a.Codes.Select(ScriptOf)], ofB = [.. b.Codes.Select(ScriptOf)];
        return ofA.Any(x => x == 0 || ofB.Contains(x) || ofB.Contains(0)) && (ofA[0] != 0 || ofB[0] != 0);
    }

    private static int ScriptOf(int code) => !Rune.IsLetter(new(code)) ? 0 : code switch
    {
        < 0x370 or > 0x1E00 => 1,
        < 0x400 => 2,
        _ => 4,
    };

    private int MoveOf(Shape a, Shape b)
    {
        // Weight falls as the move grows, so halving finds the goal: ten steps narrow 190 units to
        // about 0.2.
        double wanted = (WantedBeside(a) + WantedBeside(b)) / 2, low = -130, high = 60;
        for (int i = 0; i < 10; i++)
        {
            double middle = (low + high) / 2;
            if (Weight(a, b, middle) > wanted) low = middle;
            else high = middle;
        }
        // The eye forgives small faults; full corrections look nervous.
        double move = low < 0 ? Math.Min(0, low * 0.7 + 12) : Math.Max(0, low * 0.7 - 12);
        if (Quotes.Contains((char)a.Codes[0]) || Quotes.Contains((char)b.Codes[0])) move /= 2;
        double closest = _right[a].Zip(_left[b], (x, y) => x + y).Min();
        // A closest gap of 30 gives a move of at least 6, 50 at least 0, and 100 at least -38,
        // which leaves 62.
        move = Math.Max(move, Math.Max(36 - closest, Math.Min(0, 62 - closest)));
        return (int)Math.Round(move) * Face.Scale;
    }

    private double WantedBeside(Shape shape) => Rune.IsUpper(shape.Rune) ? _betweenCapitals : _betweenSmall;

    /// <summary>Narrow gaps weigh much, wide ones little.</summary>
    private double Weight(Shape a, Shape b, double move)
    {
        double[] right = _right[a], left = _left[b];
        double sum = 0;
        for (int i = 0; i < Margins.Rows; i++)
        {
            // The floor of 6 keeps touching or overlapping rows from dividing by zero.
            double gap = Math.Max(6, right[i] + left[i] + move);
            sum += 1 / (gap * gap);
        }
        return sum;
    }

    /// <summary>White counts less far above or below the ink.</summary>
    private static double[] Soften(double[] edge)
    {
        // That is 11 units a row, spread upwards and then downwards: an edge of 20 leaves at most
        // 53 three rows away.
        const double slope = Margins.RowHeight * 1.1;
        for (int i = 1; i < edge.Length; i++) edge[i] = Math.Min(edge[i], edge[i - 1] + slope);
        for (int i = edge.Length - 2; i >= 0; i--) edge[i] = Math.Min(edge[i], edge[i + 1] + slope);
        return edge;
    }
}
