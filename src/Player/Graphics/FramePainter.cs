using System.Diagnostics;
using Engine;

namespace Player.Graphics;

/// <summary>Draws one whole frame: the world, and the interface in front of it.</summary>
/// <param name="studio">Makes the pictures that the interface shows.</param>
internal sealed unsafe class FramePainter(Quality quality, Studio studio) : IDisposable
{
    private readonly WorldPainter _world = new(quality);
    private readonly IInterfacePainter _interface = quality.IsSlow ? new PlainInterface() : new SkiaInterface();

    /// <summary>Waits for each part, to tell what it costs.</summary>
    public bool IsMeasured { get; set; }

    public double WorldSeconds { get; private set; }
    public double InterfaceSeconds { get; private set; }

    /// <summary>Begins to look at the interface, maybe beside the caller: nobody touches the scene until <see cref="Draw"/> is over.</summary>
    public void Begin()
    {
        studio.Draw();
        FrameParts.Note("pictures of models");
        _interface.Begin();
    }

    /// <param name="target">Null for the window.</param>
    public void Draw(GlTarget? target)
    {
        long start = Stopwatch.GetTimestamp();
        _world.Draw(SceneCamera.Main, Screen.Size, _interface, isExact: target != null);
        SceneCamera.TellDrawn(isReady: !_world.IsLate);
        if (IsMeasured) Gl.Finish();
        WorldSeconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        start = Stopwatch.GetTimestamp();
        _interface.Draw(_world.Picture, target);
        FrameParts.Note("interface over the world");
        if (IsMeasured) Gl.Finish();
        InterfaceSeconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// <summary>What can be done before there is anything to draw.</summary>
    public void Prepare(Vector2Int size) => _world.Resize(size);

    public void Dispose()
    {
        _interface.Dispose();
        _world.Dispose();
    }
}
