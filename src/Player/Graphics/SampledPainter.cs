using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>Lights each face while it is drawn, with several samples for each pixel.</summary>
internal sealed unsafe class SampledPainter(int samples, ItemPainter painter) : ISolidPainter
{
    private GlTarget? _frame, _work;

    public NotedPixels? Notes => null;
    public GlProgram Still { get; } = new("world.vert", "world.frag", "STILL");
    public GlProgram Moving { get; } = new("world.vert", "world.frag");
    public GlProgram All => Moving;

    public void Resize(GlTarget frame)
    {
        _work?.Dispose();
        // A quarter of the picture: several samples for each pixel take much memory.
        _work = new((frame.Width + 1) / 2, (frame.Height + 1) / 2, samples);
        _frame = frame;
    }

    public void DrawStill(RectInt area, in CameraView view, Things things, GlTarget into)
    {
        GlTarget work = _work!;
        SKRectI whole = SKRectI.Create(area.X, area.Y, area.Width, area.Height);
        for (int y = whole.Top; y < whole.Bottom; y += work.Height)
            for (int x = whole.Left; x < whole.Right; x += work.Width)
                DrawPart(SKRectI.Intersect(SKRectI.Create(x, y, work.Width, work.Height), whole), view, things, into);
    }

    private void DrawPart(SKRectI area, in CameraView view, Things things, GlTarget into)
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

    public void DrawAll(List<Item> items, in CameraView view)
    {
        _frame!.Clear();
        Draw(items, view);
    }

    public void DrawMoving(List<Item> items, in CameraView view, TileSet tiles)
    {
        _frame!.Use();
        Draw(items, view);
    }

    private void Draw(List<Item> items, in CameraView view)
    {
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
