using System.Diagnostics;
using Drawing;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>Draws one whole frame: the world, and the interface in front of it.</summary>
internal sealed unsafe class FramePainter(Quality quality) : IDisposable
{
    private readonly WorldPainter _world = new(quality);
    private readonly PicturePainter _pictures = new();
    private readonly ModelPainter _models = new(quality);
    private readonly GRContext _skia = OpenSkia();
    private readonly UiPainter _interface = new();
    private SKSurface? _surface;
    private (uint Target, Vector2Int Size) _surfaceOf;

    /// <summary>Waits for each part, to tell what it costs.</summary>
    public bool IsMeasured { get; init; }

    public double WorldSeconds { get; private set; }
    public double InterfaceSeconds { get; private set; }

    /// <param name="target">Null for the window.</param>
    public void Draw(GlTarget? target)
    {
        long start = Stopwatch.GetTimestamp();
        _models.Draw();
        _pictures.Draw();
        _world.Draw(SceneCamera.Main, Screen.Size, target);
        if (IsMeasured) Gl.Finish();
        WorldSeconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        start = Stopwatch.GetTimestamp();
        DrawInterface(target);
        if (IsMeasured) Gl.Finish();
        InterfaceSeconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private void DrawInterface(GlTarget? target)
    {
        // Skia must not trust the state it remembers.
        _skia.ResetContext();
        _interface.Draw(SurfaceOn(target).Canvas);
        _skia.Flush();
    }

    private SKSurface SurfaceOn(GlTarget? target)
    {
        (uint, Vector2Int) wanted = (target?.Id ?? 0, Screen.Size);
        if (_surface != null && _surfaceOf == wanted) return _surface;
        _surface?.Dispose();
        _surfaceOf = wanted;
        using GRBackendRenderTarget place = new(Screen.Width, Screen.Height, 0, target == null ? 8 : 0, new(wanted.Item1, Gl.Rgba8));
        return _surface = SKSurface.Create(_skia, place, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new GraphicsException("The graphics driver can not show the interface; OpenGL 3.3 is needed.");
    }

    private static GRContext OpenSkia()
    {
        using GRGlInterface functions = GRGlInterface.CreateOpenGl(GlLibrary.Find);
        return GRContext.CreateGl(functions);
    }

    public void Dispose()
    {
        _interface.Dispose();
        _surface?.Dispose();
        _skia.Dispose();
        _pictures.Dispose();
        _models.Dispose();
        _world.Dispose();
    }
}
