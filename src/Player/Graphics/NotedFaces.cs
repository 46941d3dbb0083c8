using Engine;

namespace Player.Graphics;

/// <summary>Which face of moving things each pixel shows, and how far away it is.</summary>
internal sealed unsafe class NotedFaces(Vector2Int size) : IDisposable
{
    private readonly int _row = PlainStrip.RowLength(size.X);
    private readonly GlNumbers _numbers = new(PlainStrip.RowLength(size.X) * size.Y * 3);
    private readonly PlainPainter _painter = new(notesFaces: true);

    /// <summary>While they are noted, no program can read them.</summary>
    private Task? _noting;

    /// <summary>Notes them while the game goes on.</summary>
    public void Begin(List<Item> items, in CameraView view)
    {
        End();
        _painter.Take(items);
        PassView seen = new(view.ToClip);
        uint* numbers = _numbers.Open();
        _noting = Task.Run(() => _painter.Draw(seen, size, numbers));
    }

    /// <summary>Lets a program with <c>noted.glsl</c> read them as soon as they are there.</summary>
    public void Give(GlProgram program)
    {
        End();
        _numbers.Bind(3);
        program.Set("noted", 3);
        program.Set("notedSize", _row, _row * size.Y);
    }

    private void End()
    {
        if (_noting == null) return;
        _noting.GetAwaiter().GetResult();
        _noting = null;
        _numbers.Close();
    }

    public void Dispose()
    {
        End();
        _numbers.Dispose();
    }
}
