using Drawing;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>Parts of a picture that show what has changed since. They are drawn anew piece by piece.</summary>
internal sealed class OldAreas(Vector2Int size)
{
    /// <summary>Pixels of a piece. Small ones take long, too.</summary>
    private readonly int _most = size.X * size.Y / 16;

    private readonly DirtyAreas _areas = new();

    public bool IsEmpty => _areas.All.Count == 0;

    public void Clear() => _areas.Clear();

    public void AddAll() => _areas.Add(SKRectI.Create(size.X, size.Y));

    public void Add(RectInt area) => _areas.Add(area);

    /// <summary>The view slides over the picture.</summary>
    public void Slide(Vector2Int by)
    {
        if (IsEmpty || by == Vector2Int.Zero) return;
        SKRectI[] before = [.. _areas.All];
        _areas.Clear();
        foreach (SKRectI area in before)
            _areas.Add(SKRectI.Intersect(SKRectI.Create(size.X, size.Y), SKRectI.Create(area.Left - by.X, area.Top - by.Y, area.Width, area.Height)));
    }

    /// <summary>The piece to be drawn next.</summary>
    public SKRectI Take()
    {
        SKRectI[] all = [.. _areas.All];
        SKRectI piece = all[0] with { Bottom = Math.Min(all[0].Top + Math.Max(_most / all[0].Width, 1), all[0].Bottom) };
        _areas.Clear();
        _areas.Add(all[0] with { Top = piece.Bottom });
        foreach (SKRectI area in all.AsSpan(1)) _areas.Add(area);
        return piece;
    }

    public static RectInt Of(SKRectI area) => new(area.Left, area.Top, area.Width, area.Height);
}
