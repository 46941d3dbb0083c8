using Engine;

namespace Player.Graphics;

/// <summary>Notes parts of a picture of still things in main memory, one after the other, and lets a program draw each.</summary>
/// <param name="finer">So many pixels are noted for one of the picture, each way.</param>
internal sealed unsafe class NotedParts(bool notesFaces, int finer = 1) : IDisposable
{
    /// <summary>So many pixels are noted at once.</summary>
    private const int Most = 300_000;

    /// <summary>While some are drawn, the next ones are noted.</summary>
    private readonly NotedPixels[] _parts = PartsOf(new(notesFaces));
    private readonly GlVertexArray _nothing = new();
    private int _last;

    private static NotedPixels[] PartsOf(PlainPainter painter) => [new(Most, painter), new(Most, painter), new(Most, painter), new(Most, painter)];

    /// <summary>Draws an area with the program that is in use, whose vertex shader is <c>whole.vert</c>.</summary>
    /// <param name="view">Of the whole picture.</param>
    public void Draw(GlProgram program, List<Shown> things, RectInt area, PassView view, Vector2Int size, bool shadowsOnly = false)
    {
        int rows = Most / NotedPixels.RoomFor(new(area.Width * finer, finer));
        Gl.Enable(Gl.ScissorTest);
        for (int y = area.YMin; y < area.YMax; y += rows)
        {
            RectInt part = new(area.X, y, area.Width, Math.Min(rows, area.YMax - y));
            NotedPixels noted = _parts[_last = (_last + 1) % _parts.Length];
            noted.Note(things, PassArea.ViewOf(part, view, size), new Vector2Int(part.Width, part.Height) * finer, shadowsOnly);
            noted.Give(program);
            program.Set("first", part.X * finer, part.Y * finer);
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
