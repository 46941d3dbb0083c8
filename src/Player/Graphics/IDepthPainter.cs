using Engine;

namespace Player.Graphics;

/// <summary>Draws how far away still things are, as the sun sees them or the sky.</summary>
internal interface IDepthPainter : IDisposable
{
    /// <summary>Draws an area of a picture anew.</summary>
    /// <param name="view">Of the whole picture.</param>
    /// <param name="shadowsOnly">Only what throws shadows.</param>
    void Draw(List<Shown> things, RectInt area, PassView view, GlTarget into, bool shadowsOnly = false);
}

/// <summary>Lets the graphics processor do it.</summary>
internal sealed unsafe class DepthPainter(ItemPainter painter, GlProgram program) : IDepthPainter
{
    public void Draw(List<Shown> things, RectInt area, PassView view, GlTarget into, bool shadowsOnly)
    {
        into.Use();
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(area.X, area.Y, area.Width, area.Height);
        Gl.Clear(Gl.DepthBit);
        program.Use();
        program.Set("toClip", view.ToClip);
        painter.Draw(things, PassArea.ViewOf(area, view, new(into.Width, into.Height)), shadowsOnly);
        Gl.Disable(Gl.ScissorTest);
    }

    public void Dispose() { }
}

/// <summary>Does it in main memory, without a graphics processor.</summary>
internal sealed unsafe class PlainDepthPainter : IDepthPainter
{
    private readonly GlProgram _takeDepths = new("whole.vert", "moving.frag", "ALL");
    private readonly NotedParts _parts = new(notesFaces: false);

    public void Draw(List<Shown> things, RectInt area, PassView view, GlTarget into, bool shadowsOnly)
    {
        into.Use();
        _takeDepths.Use();
        Gl.DepthFunc(Gl.Always);
        _parts.Draw(_takeDepths, things, area, view, new(into.Width, into.Height), shadowsOnly);
        Gl.DepthFunc(Gl.LessOrEqual);
    }

    public void Dispose()
    {
        _takeDepths.Dispose();
        _parts.Dispose();
    }
}
