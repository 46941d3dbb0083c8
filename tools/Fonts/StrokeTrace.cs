namespace Sawmill.Fonts;

/// <summary>One stroke as close samples of its middle line, and short lines that make its ends and corners less round.</summary>
internal sealed class StrokeTrace
{
    /// <summary>How far round strokes pass the line that they touch: otherwise they look too small.</summary>
    private const double Overshoot = 9;

    /// <summary>Corners and ends are rounded with this part of the half width: 1 gives half circles.</summary>
    private const double Softness = 0.78;

    private const int SamplesInCurve = 40;

    private readonly Skeleton _grid;
    private readonly List<Piece> _pieces;
    private readonly double _half;
    private readonly bool _isClosed;
    private readonly List<Spot> _spots = [];

    /// <param name="half">Half the width of the pen.</param>
    public StrokeTrace(Skeleton grid, List<Piece> pieces, double half)
    {
        (_grid, _pieces, _half, _isClosed) = (grid, pieces, half, pieces[0].P == pieces[^1].P);
        Lines = [_spots];
        if (pieces.Count == 1)
        {
            _spots.Add(new(PlaceOf(0), new(1, 0), half * pieces[0].Width));
            return;
        }
        for (int i = 1; i < pieces.Count; i++) Sample(i);
        if (!_isClosed) FillEnds();
        FillCorners();
    }

    public List<List<Spot>> Lines { get; }

    private bool IsRound(int piece) => piece >= 0 && piece < _pieces.Count && _pieces[piece].Kind is 'v' or 'h' or 'c';

    /// <summary>The end of a piece. Thinner and thicker strokes touch the same line, round ones pass it.</summary>
    private V PlaceOf(int piece)
    {
        V point = _pieces[piece].P;
        int guide = Skeleton.GuideAt(point.Y);
        double gap = _grid.Half - _half * Skeleton.Flat * _pieces[piece].Width;
        return _grid.Real(point, (IsRoundAround(piece) ? Overshoot * guide : 0) + gap * guide);
    }

    /// <summary>Level at the end of a piece, and a curve on both sides of it.</summary>
    private bool IsRoundAround(int piece)
    {
        int last = _pieces.Count - 1;
        bool isLevel = piece > 0 && _pieces[piece].Kind == 'v' || piece < last && _pieces[piece + 1].Kind == 'h';
        bool before = IsRound(piece) || piece == 0 && (!_isClosed || IsRound(last));
        bool after = piece == last ? !_isClosed || IsRound(1) : IsRound(piece + 1);
        return isLevel && before && after;
    }

    private void Sample(int number)
    {
        Piece from = _pieces[number - 1], to = _pieces[number];
        V a = PlaceOf(number - 1), d = PlaceOf(number);
        (V b, V c) = Handles(a, d, from, to);
        int count = to.Kind == 'l' && from.Width == to.Width ? 1 : SamplesInCurve;
        for (int i = 0; i <= count; i++)
        {
            double t = i / (double)count, u = 1 - t;
            V place = a * (u * u * u) + b * (3 * u * u * t) + c * (3 * u * t * t) + d * (t * t * t);
            V direction = ((b - a) * (u * u) + (c - b) * (2 * u * t) + (d - c) * (t * t)).Unit;
            _spots.Add(new(place, direction, _half * (from.Width + (to.Width - from.Width) * t * t * (3 - 2 * t))));
        }
    }

    /// <summary>What pulls the curve from a to d.</summary>
    private (V, V) Handles(V a, V d, Piece from, Piece to) => to.Kind switch
    {
        'v' => (new(a.X, a.Y + (d.Y - a.Y) * to.Tension), new(d.X + (a.X - d.X) * to.Tension, d.Y)),
        'h' => (new(a.X + (d.X - a.X) * to.Tension, a.Y), new(d.X, d.Y + (a.Y - d.Y) * to.Tension)),
        'c' => (a + _grid.Real(to.C1) - _grid.Real(from.P), d + _grid.Real(to.C2) - _grid.Real(to.P)),
        _ => (a + (d - a) * (1 / 3.0), a + (d - a) * (2 / 3.0)),
    };

    private void FillEnds()
    {
        _spots[0] = Settled(_spots[0], _spots[0].T * -1, _pieces[0].P.Y);
        _spots[^1] = Settled(_spots[^1], _spots[^1].T, _pieces[^1].P.Y);
        FillEnd(_spots[0], _spots[0].T * -1);
        FillEnd(_spots[^1], _spots[^1].T);
    }

    /// <summary>A slanting end must not cross the line it stands on.</summary>
    private static Spot Settled(Spot end, V outward, double y)
    {
        double beyond = end.R * (1 - Softness) * (Math.Abs(outward.X) + Math.Abs(outward.Y) - 1);
        bool stands = Skeleton.GuideAt(y) != 0 && Math.Abs(outward.Y) > 0.4;
        return stands ? end with { P = end.P - outward * (beyond / Math.Abs(outward.Y)) } : end;
    }

    private void FillEnd(Spot end, V outward)
    {
        V side = new(-outward.Y, outward.X);
        FillCorner(end, outward + side);
        FillCorner(end, outward - side);
    }

    private void FillCorners()
    {
        for (int i = 1; i < _spots.Count - 1; i++)
        {
            V before = _spots[i].T, after = _spots[i + 1].T;
            if (_spots[i].P == _spots[i + 1].P && Math.Abs(before.Cross(after)) > 0.95) FillCorner(_spots[i], before - after);
        }
    }

    private void FillCorner(Spot at, V towards)
    {
        double radius = at.R * Softness;
        Lines.Add([at with { T = towards.Unit }, new(at.P + towards * (at.R - radius), towards.Unit, radius)]);
    }
}
