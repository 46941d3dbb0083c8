using Engine;

namespace Player.Graphics;

/// <summary>
/// A rough picture of all that the player can bring into view. When the camera moves away, it stands in for what the kept picture lacks at its
/// edges; what is not drawn of it either is plain ground.
/// </summary>
internal sealed class RoughPlace : IDisposable
{
    private static readonly Vector2Int SunSize = new(512, 1024);

    /// <summary>Smaller things come and go too often.</summary>
    private const float Large = 6;

    /// <summary>Much stands in few of its pixels.</summary>
    private const int SmallestSide = 24;

    /// <summary>What has changed since the picture was ready may be missing for so long.</summary>
    private const double RestSeconds = 10;

    private readonly IDepthPainter _depths;
    private readonly PictureLayer _sun = new(null, new(SunSize.X, SunSize.Y, TextureKind.SunDepth, smooth: true));
    private readonly WaitingAreas _oldShadows = new(SunSize, SmallestSide);
    private Vector2Int _size;
    private PictureLayer _picture;
    private WaitingAreas _old;
    private GroundView _ground = new(SunPass.Direction, SunSize);
    private double _restsUntil;

    public RoughPlace(Vector2Int size, IDepthPainter depths)
    {
        (_size, _depths, _old, _picture) = (size, depths, new(size, SmallestSide), PictureLayer.WithDepths(size));
        _picture.Target.Clear();
    }

    /// <summary>Nothing where there is no picture: every pixel is plain ground then.</summary>
    public CameraView View { get; private set; }

    public GlTexture Color => _picture.Color;
    public GlTexture Depth => _picture.Depth;
    public GlTexture Sun => _sun.Depth;
    public PassView SunView => _ground.View;

    /// <summary>Something is missing, and it is time to draw it.</summary>
    public bool HasWork => !_old.IsEmpty && FrameTime.RealSeconds >= _restsUntil;

    /// <summary>It lacks parts of the place that it has never shown.</summary>
    public bool IsNew { get; private set; }

    /// <summary>Notes what has changed.</summary>
    public void Follow(SceneCamera camera, Scenery scenery)
    {
        if (camera.Widest != null) Shape(camera.Widest.Aspect);
        CameraView view = camera.Widest is { } widest ? new(widest, _size) : default;
        if (scenery.IsNew || view != View)
        {
            View = view;
            Begin(camera.Widest);
            return;
        }
        if (camera.Widest == null) return;
        foreach (Box change in scenery.Changes)
        {
            if (change.Size.Length < Large) continue;
            _oldShadows.Add(PassArea.PixelsOf(SunView, SunSize, change));
            _old.Add(view.PixelsOf(Item.WithShadow(change)));
        }
    }

    /// <summary>The place may be wider than the window.</summary>
    private void Shape(float aspect)
    {
        int width = (int)MathF.Round(_size.Y * aspect);
        if (width == _size.X) return;
        _picture.Dispose();
        _size.X = width;
        (_old, _picture) = (new(_size, SmallestSide), PictureLayer.WithDepths(_size));
    }

    private void Begin(SceneCamera? widest)
    {
        _picture.Target.Clear();
        _old.Clear();
        _oldShadows.Clear();
        _restsUntil = 0;
        IsNew = widest != null;
        if (widest == null) return;
        _ground = new(SunPass.Direction, SunSize);
        _ground.Follow(widest);
        _old.AddAll();
        _oldShadows.AddAll();
    }

    /// <summary>Draws a piece of the shadows, as long as one is missing: they come before what they fall on.</summary>
    public bool DrawShadows(Things things)
    {
        if (_oldShadows.IsEmpty) return false;
        _depths.Draw(things, _oldShadows.Take(things, SunView), SunView, _sun, shadowsOnly: true);
        return true;
    }

    /// <summary>Draws another piece.</summary>
    /// <param name="painter">It knows the light of this picture.</param>
    public void Draw(Things things, ISolidPainter painter)
    {
        painter.DrawStill(_old.Take(things, new(View.ToClip)), View, things, _picture.Target);
        if (!_old.IsEmpty) return;
        _restsUntil = FrameTime.RealSeconds + RestSeconds;
        IsNew = false;
    }

    public void Dispose()
    {
        _picture.Dispose();
        _sun.Dispose();
    }
}
