using Drawing;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>A picture of which most stays when it slides along the world.</summary>
/// <param name="create">Makes its colours, its depths, or both. While it slides there are two of each, to slide from one to the other.</param>
internal sealed class SlidingPicture(Func<PictureLayer> create) : IDisposable
{
    /// <summary>Players who have not slid it for so long look at something else, and it needs no second one.</summary>
    private const double RestSeconds = 10;

    private PictureLayer _shown = create();
    private PictureLayer? _spare;
    private double _slidAt;

    public PictureLayer Layer => _shown;

    /// <summary>Slides the view over it; what comes into view is added to what has to be drawn.</summary>
    public void Slide(Vector2Int by, DirtyAreas missing)
    {
        if (by == Vector2Int.Zero)
        {
            if (FrameTime.RealSeconds - _slidAt > RestSeconds) DropSpare();
            return;
        }
        _slidAt = FrameTime.RealSeconds;
        SKRectI all = SKRectI.Create(_shown.Target.Width, _shown.Target.Height);
        SKRectI kept = SKRectI.Intersect(all, SKRectI.Create(-by.X, -by.Y, all.Width, all.Height));
        if (kept.IsEmpty)
        {
            missing.Add(all);
            return;
        }
        SKRectI from = kept;
        from.Offset(by.X, by.Y);
        _spare ??= create();
        _shown.Target.CopyTo(_spare.Target, from, kept, _shown.Parts);
        (_shown, _spare) = (_spare, _shown);
        missing.Add(new SKRectI(0, 0, kept.Left, all.Bottom));
        missing.Add(new SKRectI(kept.Right, 0, all.Right, all.Bottom));
        missing.Add(new SKRectI(0, 0, all.Right, kept.Top));
        missing.Add(new SKRectI(0, kept.Bottom, all.Right, all.Bottom));
    }

    /// <summary>Takes over another layer, and gives back its own.</summary>
    public void Exchange(ref PictureLayer other) => (_shown, other) = (other, _shown);

    private void DropSpare()
    {
        _spare?.Dispose();
        _spare = null;
    }

    public void Dispose()
    {
        _shown.Dispose();
        DropSpare();
    }
}

/// <summary>Colours and depths that are drawn together; one of them may be missing.</summary>
internal sealed class PictureLayer(GlTexture? color, GlTexture? depth) : IDisposable
{
    public GlTexture Color => color!;
    public GlTexture Depth => depth!;
    public GlTarget Target { get; } = new(color, depth);

    /// <summary>What a copy takes.</summary>
    public uint Parts => (color == null ? 0 : Gl.ColorBit) | (depth == null ? 0 : Gl.DepthBit);

    public void Dispose()
    {
        Target.Dispose();
        color?.Dispose();
        depth?.Dispose();
    }
}
