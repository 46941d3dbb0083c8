using Engine;

namespace Player.Graphics;

/// <summary>Notes parts of a picture of still things in main memory, one after the other, and lets a program draw each.</summary>
internal sealed unsafe class NotedParts : IDisposable
{
    /// <summary>So many pixels are noted at once, and so many for one of the picture, each way.</summary>
    private const int Most = 190_000, Finer = 2;

    /// <summary>While some are drawn, the next ones are noted.</summary>
    private readonly NotedPixels[] _parts = PartsOf(new(notesFaces: true));
    private readonly GlVertexArray _nothing = new();
    private int _last;

    private static NotedPixels[] PartsOf(PlainPainter painter) => [new(Most, painter), new(Most, painter), new(Most, painter)];

    /// <summary>Draws an area with the program that is in use, whose vertex shader is <c>whole.vert</c>.</summary>
    /// <param name="view">Of the whole picture.</param>
    public void Draw(GlProgram program, Things things, RectInt area, PassView view, Vector2Int size)
    {
        Gl.Enable(Gl.ScissorTest);
        foreach (RectInt part in PlainStrip.PartsOf(area, Most, Finer))
        {
            NotedPixels noted = _parts[_last = (_last + 1) % _parts.Length];
            noted.Note(things, PassArea.ViewOf(part, view, size), new Vector2Int(part.Width, part.Height) * Finer);
            noted.Give(program);
            program.Set("first", part.X * Finer, part.Y * Finer);
            Gl.Scissor(part.X, part.Y, part.Width, part.Height);
            _nothing.DrawWhole();
        }
        Gl.Disable(Gl.ScissorTest);
    }

    public void Dispose()
    {
        _nothing.Dispose();
        foreach (NotedPixels part in _parts) part.Dispose();
    }
}
