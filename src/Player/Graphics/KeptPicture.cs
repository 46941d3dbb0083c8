using Drawing;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>
/// The picture of everything that stands still, with its depths. It slides along with the camera, and only what comes into
/// view or changes is drawn.
/// </summary>
internal sealed unsafe class KeptPicture : IDisposable
{
    /// <summary>How long a zoom must rest, and how far it may go, while the old picture is shown in another size.</summary>
    private const double RestSeconds = 0.12;
    private const float MostGrown = 1.6f, MostShrunk = 0.85f;

    /// <summary>The part of the width or height that the old picture may lack at an edge.</summary>
    private const float MostMissing = 0.08f;

    /// <summary>Rows that are drawn at once, since several samples for each pixel take much memory.</summary>
    private const int StripHeight = 256;

    private readonly bool _waitsForZoom;
    private readonly GlTarget _work;
    private readonly DirtyAreas _dirty = new();
    private Layer _shown, _spare;
    private CameraView _view, _wanted;
    private double _zoomedAt;
    private bool _hasMissedChanges;

    private readonly record struct Layer(GlTexture Color, GlTexture Depth, GlTarget Target)
    {
        public static Layer Create(Vector2Int size)
        {
            GlTexture color = new(size.X, size.Y, TextureKind.Color, smooth: true), depth = new(size.X, size.Y, TextureKind.Depth);
            // While the camera zooms out, what is missing at the edges is unlikely to be noticed.
            color.Mirror();
            depth.Mirror();
            return new(color, depth, new(color, depth));
        }

        public void Dispose()
        {
            Target.Dispose();
            Color.Dispose();
            Depth.Dispose();
        }
    }

    /// <param name="waitsForZoom">While the camera zooms, the old picture serves in another size.</param>
    public KeptPicture(Vector2Int size, int samples, bool waitsForZoom)
    {
        (Size, _waitsForZoom) = (size, waitsForZoom);
        _work = new(size.X, Math.Min(size.Y, StripHeight), samples);
        (_shown, _spare) = (Layer.Create(size), Layer.Create(size));
    }

    public Vector2Int Size { get; }
    public GlTexture Color => _shown.Color;
    public GlTexture Depth => _shown.Depth;

    /// <summary>The parts that were drawn by the last <see cref="Update"/>.</summary>
    public IReadOnlyList<SKRectI> Drawn => _dirty.All;

    /// <summary>The view that the picture shows; not yet the current one while the camera zooms.</summary>
    public CameraView View => _view;

    /// <summary>Finds out what has to be drawn; true if the whole picture has slid.</summary>
    public bool Follow(in CameraView view, Scenery scenery)
    {
        _dirty.Clear();
        if (_waitsForZoom && IsZooming(view, scenery))
        {
            _hasMissedChanges |= scenery.Changes.Count > 0;
            return true;
        }
        bool hasSlid = false;
        SKRectI all = SKRectI.Create(Size.X, Size.Y);
        // A zoom can end where it began.
        if (scenery.IsNew || _hasMissedChanges || !view.IsSlidFrom(_view)) _dirty.Add(all);
        else if (view.Origin != _view.Origin) hasSlid = Slide(view.Origin - _view.Origin, all);
        _view = view;
        _hasMissedChanges = false;
        foreach (Box change in scenery.Changes)
        {
            RectInt area = view.PixelsOf(Item.WithShadow(change));
            _dirty.Add(SKRectI.Create(area.X, area.Y, area.Width, area.Height));
        }
        _dirty.Settle();
        return hasSlid;
    }

    private bool IsZooming(in CameraView view, Scenery scenery)
    {
        if (view.PixelsPerUnit != _wanted.PixelsPerUnit) _zoomedAt = FrameTime.RealSeconds;
        _wanted = view;
        float grown = view.PixelsPerUnit / _view.PixelsPerUnit;
        return !scenery.IsNew && grown != 1 && view.IsZoomedFrom(_view) && grown is < MostGrown and > MostShrunk
            && FrameTime.RealSeconds - _zoomedAt < RestSeconds && Covers(view);
    }

    /// <summary>The old picture shows nearly all of the view: it has not moved far while it zoomed.</summary>
    private bool Covers(in CameraView view)
    {
        Vector3 toKept = view.PixelsIn(_view);
        return IsInside(toKept.Y, Size.X) && IsInside(toKept.Z, Size.Y);

        bool IsInside(float start, int length) => start > -MostMissing * length && start + toKept.X * length < (1 + MostMissing) * length;
    }

    private bool Slide(Vector2Int by, SKRectI all)
    {
        SKRectI kept = SKRectI.Intersect(all, SKRectI.Create(-by.X, -by.Y, Size.X, Size.Y));
        if (kept.IsEmpty)
        {
            _dirty.Add(all);
            return false;
        }
        SKRectI from = kept;
        from.Offset(by.X, by.Y);
        _shown.Target.CopyTo(_spare.Target, from, kept, Gl.ColorBit | Gl.DepthBit);
        (_shown, _spare) = (_spare, _shown);
        if (kept.Left > 0) _dirty.Add(new(0, 0, kept.Left, Size.Y));
        if (kept.Right < Size.X) _dirty.Add(new(kept.Right, 0, Size.X, Size.Y));
        if (kept.Top > 0) _dirty.Add(new(0, 0, Size.X, kept.Top));
        if (kept.Bottom < Size.Y) _dirty.Add(new(0, kept.Bottom, Size.X, Size.Y));
        return true;
    }

    /// <summary>Draws what has to be drawn. The program is ready.</summary>
    public void Update(Scenery scenery, ItemPainter painter, Color background)
    {
        PassView whole = new(_view.ToClip);
        Gl.ClearColor(background.R, background.G, background.B, 1);
        for (int i = 0; i < _dirty.All.Count; i++)
        {
            SKRectI area = _dirty.All[i];
            for (int y = area.Top; y < area.Bottom; y += StripHeight)
                Draw(SKRectI.Create(area.Left, y, area.Width, Math.Min(area.Bottom - y, StripHeight)), whole, scenery, painter);
        }
    }

    private void Draw(SKRectI strip, PassView whole, Scenery scenery, ItemPainter painter)
    {
        _work.Use();
        Gl.Viewport(0, -strip.Top, Size.X, Size.Y);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(strip.Left, 0, strip.Width, strip.Height);
        Gl.Clear(Gl.ColorBit | Gl.DepthBit);
        painter.Draw(scenery.Still, PassArea.ViewOf(new(strip.Left, strip.Top, strip.Width, strip.Height), whole, Size));
        Gl.Disable(Gl.ScissorTest);
        _work.CopyTo(_shown.Target, SKRectI.Create(strip.Left, 0, strip.Width, strip.Height), strip, Gl.ColorBit | Gl.DepthBit);
    }

    public void Dispose()
    {
        _work.Dispose();
        _shown.Dispose();
        _spare.Dispose();
    }
}
