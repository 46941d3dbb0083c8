using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>Lights each face while it is drawn, with several samples for each pixel.</summary>
internal sealed unsafe class SampledPainter(int samples, ItemPainter painter) : ISolidPainter
{
    private GlTarget? _frame, _work;

    public NotedFaces? Notes => null;
    public GlProgram Still { get; } = new("world.vert", "world.frag", "STILL");
    public GlProgram Moving { get; } = new("world.vert", "world.frag");

    public void Resize(GlTarget frame)
    {
        _work?.Dispose();
        Vector2Int size = ISolidPainter.MostAtOnce(new(frame.Width, frame.Height));
        _work = new(size.X, size.Y, samples);
        _frame = frame;
    }

    public void DrawStill(SKRectI area, in CameraView view, List<Shown> things, GlTarget into)
    {
        _work!.Use();
        Gl.Viewport(-area.Left, -area.Top, view.Size.X, view.Size.Y);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(0, 0, area.Width, area.Height);
        Gl.ClearColor(WorldPainter.Meadow.R, WorldPainter.Meadow.G, WorldPainter.Meadow.B, 1);
        Gl.Clear(Gl.ColorBit | Gl.DepthBit);
        Still.Use();
        Still.Set("toClip", view.ToClip);
        painter.Draw(things, view.Of(area));
        Gl.Disable(Gl.ScissorTest);
        _work.CopyTo(into, SKRectI.Create(area.Width, area.Height), area, Gl.ColorBit | Gl.DepthBit);
    }

    public void Clear() => _frame!.Clear();

    public void DrawMoving(List<Item> items, in CameraView view, TileSet tiles)
    {
        _frame!.Use();
        Moving.Use();
        Moving.Set("toClip", view.ToClip);
        painter.Draw(items, new(view.ToClip));
    }

    public void Dispose()
    {
        _work?.Dispose();
        Still.Dispose();
        Moving.Dispose();
    }
}
