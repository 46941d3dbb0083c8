using Drawing;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>A picture of which most stays when it slides along the world.</summary>
/// <param name="create">Makes its colours, its depths, or both.</param>
internal sealed class SlidingPicture(Func<PictureLayer> create) : IDisposable
{
    private PictureLayer _shown = create();

    /// <summary>Where it slides to. To take new memory lasts half a frame, so it stays.</summary>
    private PictureLayer? _spare = create();

    public PictureLayer Layer => _shown;

    /// <summary>Another picture that is being made, to take its place.</summary>
    public PictureLayer? Next { get; private set; }

    public PictureLayer LayerOf(bool isNext) => isNext ? Next! : _shown;

    /// <summary>Slides the view over it; what comes into view is added to what has to be drawn.</summary>
    public void Slide(Vector2Int by, DirtyAreas missing)
    {
        if (by == Vector2Int.Zero) return;
        SKRectI all = SKRectI.Create(_shown.Target.Width, _shown.Target.Height);
        SKRectI kept = SKRectI.Intersect(all, SKRectI.Create(-by.X, -by.Y, all.Width, all.Height));
        if (kept.IsEmpty)
        {
            missing.Add(all);
            return;
        }
        SKRectI from = kept;
        from.Offset(by.X, by.Y);
        PictureLayer slid = TakeSpare();
        _shown.Target.CopyTo(slid.Target, from, kept, _shown.Parts);
        PutAway(_shown);
        _shown = slid;
        missing.Add(new SKRectI(0, 0, kept.Left, all.Bottom));
        missing.Add(new SKRectI(kept.Right, 0, all.Right, all.Bottom));
        missing.Add(new SKRectI(0, 0, all.Right, kept.Top));
        missing.Add(new SKRectI(0, kept.Bottom, all.Right, all.Bottom));
    }

    public void BeginNext() => Next ??= TakeSpare();

    public void ShowNext()
    {
        PutAway(_shown);
        (_shown, Next) = (Next!, null);
    }

    public void DropNext()
    {
        if (Next != null) PutAway(Next);
        Next = null;
    }

    private PictureLayer TakeSpare()
    {
        PictureLayer taken = _spare ?? create();
        _spare = null;
        return taken;
    }

    private void PutAway(PictureLayer layer)
    {
        if (_spare == null) _spare = layer;
        else layer.Dispose();
    }

    public void Dispose()
    {
        foreach (PictureLayer? layer in new[] { _shown, _spare, Next }) layer?.Dispose();
    }
}

/// <summary>Colours and depths that are drawn together; one of them may be missing.</summary>
internal sealed unsafe class PictureLayer : IDisposable
{
    private readonly GlTexture? _color, _depth;

    public PictureLayer(GlTexture? color, GlTexture? depth)
    {
        (_color, _depth, Target) = (color, depth, new(color, depth));
        // Software takes the memory now, not when the first frame needs it.
        Target.Use();
        Gl.Clear(Parts);
    }

    public GlTexture Color => _color!;
    public GlTexture Depth => _depth!;
    public GlTarget Target { get; }

    /// <summary>What a copy takes.</summary>
    public uint Parts => (_color == null ? 0 : Gl.ColorBit) | (_depth == null ? 0 : Gl.DepthBit);

    public void Dispose()
    {
        Target.Dispose();
        _color?.Dispose();
        _depth?.Dispose();
    }
}
