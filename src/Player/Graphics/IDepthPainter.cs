using Engine;

namespace Player.Graphics;

/// <summary>Draws how far away still things are, as the sun sees them or the sky.</summary>
internal interface IDepthPainter : IDisposable
{
    /// <summary>Draws an area of a picture anew.</summary>
    /// <param name="view">Of the whole picture.</param>
    /// <param name="shadowsOnly">Only what throws shadows.</param>
    void Draw(Things things, RectInt area, PassView view, PictureLayer into, bool shadowsOnly = false);
}

/// <summary>Lets the graphics processor do it.</summary>
internal sealed unsafe class DepthPainter(ItemPainter painter, GlProgram program) : IDepthPainter
{
    public void Draw(Things things, RectInt area, PassView view, PictureLayer into, bool shadowsOnly)
    {
        into.Target.Use();
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(area.X, area.Y, area.Width, area.Height);
        Gl.Clear(Gl.DepthBit);
        program.Use();
        program.Set("toClip", view.ToClip);
        painter.Draw(things, PassArea.ViewOf(area, view, new(into.Depth.Width, into.Depth.Height)), shadowsOnly);
        Gl.Disable(Gl.ScissorTest);
    }

    public void Dispose() { }
}

/// <summary>Does it in main memory, without a graphics processor.</summary>
internal sealed class PlainDepthPainter : IDepthPainter
{
    /// <summary>So many pixels are drawn at once.</summary>
    private const int Most = 150_000;

    private readonly PlainDepths _depths = new(Most);

    public void Draw(Things things, RectInt area, PassView view, PictureLayer into, bool shadowsOnly)
    {
        foreach (RectInt part in PlainStrip.PartsOf(area, Most))
        {
            PassView seen = PassArea.ViewOf(part, view, new(into.Depth.Width, into.Depth.Height));
            _depths.Painter.Take(things, seen, shadowsOnly);
            _depths.Begin(part, seen);
            _depths.End(into.Depth);
        }
    }

    public void Dispose() => _depths.Dispose();
}
