using Drawing;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>A picture of which most stays when it slides along the world.</summary>
/// <param name="create">Makes its colours, its depths, or both.</param>
/// <param name="keptSpares">So many always stay, for pictures that slide as soon as the camera does.</param>
internal sealed class SlidingPicture(Func<PictureLayer> create, int keptSpares = 0) : IDisposable
{
    /// <summary>Players who have not moved the camera for so long look at something else, and the spares go.</summary>
    private const double RestSeconds = 10;

    /// <summary>The first place takes one at once.</summary>
    private readonly Stack<PictureLayer> _spares = new([create()]);
    private PictureLayer _shown = create();
    private PictureLayer? _last;
    private double _usedAt;

    public PictureLayer Layer => _shown;

    /// <summary>Another picture that is being made, to take its place.</summary>
    public PictureLayer? Next { get; private set; }

    public PictureLayer LayerOf(bool isNext) => isNext ? Next! : _shown;

    /// <summary>Slides the view over it; what comes into view is added to what has to be drawn.</summary>
    public void Slide(Vector2Int by, DirtyAreas missing)
    {
        if (by == Vector2Int.Zero)
        {
            if (_spares.Count > keptSpares && FrameTime.RealSeconds - _usedAt > RestSeconds) _spares.Pop().Dispose();
            return;
        }
        SKRectI all = SKRectI.Create(_shown.Target.Width, _shown.Target.Height);
        SKRectI kept = SKRectI.Intersect(all, SKRectI.Create(-by.X, -by.Y, all.Width, all.Height));
        if (kept.IsEmpty)
        {
            missing.Add(all);
            return;
        }
        SKRectI from = kept;
        from.Offset(by.X, by.Y);
        PictureLayer slid = Take();
        _shown.Target.CopyTo(slid.Target, from, kept, _shown.Parts);
        _spares.Push(_shown);
        _shown = slid;
        missing.Add(new SKRectI(0, 0, kept.Left, all.Bottom));
        missing.Add(new SKRectI(kept.Right, 0, all.Right, all.Bottom));
        missing.Add(new SKRectI(0, 0, all.Right, kept.Top));
        missing.Add(new SKRectI(0, kept.Bottom, all.Right, all.Bottom));
    }

    public void BeginNext() => Next ??= Take();

    /// <param name="keepsLast">The picture so far can be shown again.</param>
    public void ShowNext(bool keepsLast = false)
    {
        if (keepsLast) _last = _shown;
        else _spares.Push(_shown);
        (_shown, Next) = (Next!, null);
    }

    public void ShowLast()
    {
        _spares.Push(_shown);
        (_shown, _last) = (_last!, null);
    }

    public void DropLast()
    {
        if (_last != null) _spares.Push(_last);
        _last = null;
    }

    public void DropNext()
    {
        if (Next != null) _spares.Push(Next);
        Next = null;
    }

    /// <summary>New memory takes longer than what is left over.</summary>
    private PictureLayer Take()
    {
        _usedAt = FrameTime.RealSeconds;
        return _spares.TryPop(out PictureLayer? spare) ? spare : create();
    }

    public void Dispose()
    {
        foreach (PictureLayer? layer in (PictureLayer?[])[_shown, _last, Next, .. _spares]) layer?.Dispose();
    }
}

/// <summary>Colours and depths that are drawn together; one of them may be missing.</summary>
internal sealed class PictureLayer(GlTexture? color, GlTexture? depth) : IDisposable
{
    public static PictureLayer WithDepths(Vector2Int size) =>
        new(new(size.X, size.Y, TextureKind.Color, smooth: true), new(size.X, size.Y, TextureKind.Depth));

    public GlTexture Color => color!;
    public GlTexture Depth => depth!;
    public GlTarget Target { get; } = new(color, depth);

    /// <summary>What has to be copied: colours, depths, or both.</summary>
    public uint Parts => (color == null ? 0 : Gl.ColorBit) | (depth == null ? 0 : Gl.DepthBit);

    public void Dispose()
    {
        Target.Dispose();
        color?.Dispose();
        depth?.Dispose();
    }
}
