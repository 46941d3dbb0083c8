using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>The parts of the screen that must be drawn anew: a few rectangles, joined where that costs little.</summary>
public sealed class DirtyAreas
{
    private const int Most = 12;

    private readonly List<SKRectI> _areas = [];

    public IReadOnlyList<SKRectI> All => _areas;

    public void Clear() => _areas.Clear();

    /// <summary>Makes one area of many that overlap so much that drawing them one by one would take longer.</summary>
    public void Settle()
    {
        if (_areas.Count < 2) return;
        long sum = 0;
        SKRectI whole = _areas[0];
        foreach (SKRectI area in _areas)
        {
            sum += SizeOf(area);
            whole = SKRectI.Union(whole, area);
        }
        if (sum < SizeOf(whole)) return;
        _areas.Clear();
        _areas.Add(whole);
    }

    public void Add(RectInt area) => Add(SKRectI.Create(area.X, area.Y, area.Width, area.Height));

    public void Add(SKRectI area)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        // Whatever it joins may have become a neighbour of others.
        for (int i = 0; i < _areas.Count; i++)
        {
            SKRectI joined = SKRectI.Union(_areas[i], area);
            if (SizeOf(joined) > SizeOf(_areas[i]) + SizeOf(area)) continue;
            area = joined;
            _areas.RemoveAt(i);
            i = -1;
        }
        if (_areas.Count == Most)
        {
            area = SKRectI.Union(area, Nearest(area, out int at));
            _areas.RemoveAt(at);
            Add(area);
            return;
        }
        _areas.Add(area);
    }

    private SKRectI Nearest(SKRectI area, out int at)
    {
        at = 0;
        long least = long.MaxValue;
        for (int i = 0; i < _areas.Count; i++)
        {
            long waste = SizeOf(SKRectI.Union(_areas[i], area)) - SizeOf(_areas[i]);
            if (waste < least) (least, at) = (waste, i);
        }
        return _areas[at];
    }

    private static long SizeOf(SKRectI area) => (long)area.Width * area.Height;
}
