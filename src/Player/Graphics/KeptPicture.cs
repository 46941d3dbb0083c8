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
    /// <summary>When the camera zooms, a new picture is made as soon as the zoom rests for so long, or the old one is stretched so far.</summary>
    private const double RestSeconds = 0.12;
    private const float FarStretched = 1.3f, MostStretched = 1.8f;

    /// <summary>The part of the width or height that the old picture may lack at an edge meanwhile.</summary>
    private const float MostMissing = 0.1f;

    /// <summary>While the camera moves away, the next picture shows so much more than needed, and the one after it need not hurry.</summary>
    private const float Ahead = 0.85f;

    /// <summary>Rows that are drawn at once, since several samples for each pixel take much memory.</summary>
    public const int StripHeight = 256;

    private readonly bool _isSlow;
    private readonly DirtyAreas _dirty = new();
    private Layer _shown, _spare;
    private CameraView _view, _last;
    private double _zoomedAt;

    /// <summary>The view of the picture that is being made in the spare layer, and how much of it is ready.</summary>
    private CameraView? _next;
    private int _readyRows;

    /// <summary>What has changed meanwhile.</summary>
    private readonly List<Box> _missed = [];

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

    /// <param name="isSlow">A whole picture takes longer than a frame. When the camera zooms, the old one serves in another size until the new one is ready.</param>
    public KeptPicture(Vector2Int size, bool isSlow)
    {
        (Size, _isSlow) = (size, isSlow);
        (_shown, _spare) = (Layer.Create(size), Layer.Create(size));
    }

    public Vector2Int Size { get; }
    public GlTexture Color => _shown.Color;
    public GlTexture Depth => _shown.Depth;

    /// <summary>The parts that were drawn by the last <see cref="Update"/>.</summary>
    public IReadOnlyList<SKRectI> Drawn => _dirty.All;

    /// <summary>The view that the picture shows; not yet the current one while the camera zooms.</summary>
    public CameraView View => _view;

    public bool HasWork => _next != null || _dirty.All.Count > 0;

    /// <summary>Finds out what has to be drawn; true if the whole picture has slid.</summary>
    public bool Follow(in CameraView view, Scenery scenery)
    {
        _dirty.Clear();
        if (view.PixelsPerUnit != _last.PixelsPerUnit) _zoomedAt = FrameTime.RealSeconds;
        bool movesAway = view.PixelsPerUnit < _last.PixelsPerUnit, hasSlid = true;
        _last = view;
        if (_isSlow && !scenery.IsNew && Lacks(view) < MostMissing && view.PixelsPerUnit < _view.PixelsPerUnit * MostStretched
            && (_next != null || !view.IsSlidFrom(_view)))
        {
            if (_next == null && IsDue(view)) Begin(movesAway ? view.Shrunk(Ahead) : view);
        }
        else
        {
            hasSlid = Renew(view, scenery.IsNew);
        }
        AddDirty(scenery.Changes);
        if (_next != null)
        {
            _missed.AddRange(scenery.Changes);
        }
        else
        {
            AddDirty(_missed);
            _missed.Clear();
        }
        _dirty.Settle();
        return hasSlid;
    }

    private bool IsDue(in CameraView view) => Lacks(view) > 0 || view.PixelsPerUnit > _view.PixelsPerUnit * FarStretched
        || FrameTime.RealSeconds - _zoomedAt > RestSeconds;

    private void Begin(in CameraView view)
    {
        _next = view;
        _readyRows = 0;
        _missed.Clear();
    }

    /// <summary>The part of a view that the old picture does not show at some edge; it may be less than 0.</summary>
    private float Lacks(in CameraView view)
    {
        if (!view.IsZoomedFrom(_view)) return 1;
        Vector3 toKept = view.PixelsIn(_view);
        return MathF.Max(At(toKept.Y, Size.X), At(toKept.Z, Size.Y));

        float At(float start, int length) => MathF.Max(-start, start + toKept.X * length - length) / length;
    }

    private bool Renew(in CameraView view, bool all)
    {
        _next = null;
        Vector2Int by = view.Origin - _view.Origin;
        bool isSlid = !all && view.IsSlidFrom(_view);
        _view = view;
        if (isSlid) return by != Vector2Int.Zero && Slide(by, SKRectI.Create(Size.X, Size.Y));
        _dirty.Add(SKRectI.Create(Size.X, Size.Y));
        return false;
    }

    private void AddDirty(List<Box> changes)
    {
        foreach (Box change in changes) _dirty.Add(_view.PixelsOf(Item.WithShadow(change)));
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
        if (kept.Left > 0) _dirty.Add(new SKRectI(0, 0, kept.Left, Size.Y));
        if (kept.Right < Size.X) _dirty.Add(new SKRectI(kept.Right, 0, Size.X, Size.Y));
        if (kept.Top > 0) _dirty.Add(new SKRectI(0, 0, Size.X, kept.Top));
        if (kept.Bottom < Size.Y) _dirty.Add(new SKRectI(0, kept.Bottom, Size.X, Size.Y));
        return true;
    }

    /// <summary>Draws what has to be drawn, and the next rows of a new picture.</summary>
    public void Update(Scenery scenery, ISolidPainter painter)
    {
        for (int i = 0; i < _dirty.All.Count; i++)
        {
            SKRectI area = _dirty.All[i];
            for (int y = area.Top; y < area.Bottom; y += StripHeight)
                painter.DrawStill(SKRectI.Create(area.Left, y, area.Width, Math.Min(area.Bottom - y, StripHeight)), _view, scenery.Still, _shown.Target);
        }
        if (_next is not { } next) return;

        painter.DrawStill(SKRectI.Create(0, _readyRows, Size.X, Math.Min(Size.Y - _readyRows, StripHeight)), next, scenery.Still, _spare.Target);
        _readyRows += StripHeight;
        if (_readyRows < Size.Y) return;
        (_shown, _spare) = (_spare, _shown);
        (_view, _next) = (next, null);
    }

    public void Dispose()
    {
        _shown.Dispose();
        _spare.Dispose();
    }
}
