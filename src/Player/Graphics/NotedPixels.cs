using Engine;

namespace Player.Graphics;

/// <summary>Which face each pixel shows, and how far away it is.</summary>
/// <param name="most">There is room for so many pixels, see <see cref="RoomFor"/>.</param>
/// <param name="painter">It may note faces, or only how far away they are. What is never noted at the same time can share one.</param>
internal sealed unsafe class NotedPixels(int most, PlainPainter painter) : IDisposable
{
    private readonly GlNumbers _numbers = new(painter.NotesFaces ? most * 3 : most);
    private Vector2Int _size;

    /// <summary>While they are noted, no program can read them.</summary>
    private Task? _noting;

    public static int RoomFor(Vector2Int size) => PlainTile.RowLength(size.X) * size.Y;

    /// <summary>Notes them while the game goes on.</summary>
    /// <param name="sight">It gets to know them, too.</param>
    public void Begin(List<Item> items, CameraView view, LastSight? sight = null)
    {
        End();
        _size = view.Size;
        painter.Take(items);
        uint* numbers = _numbers.Open();
        _noting = Task.Run(() =>
        {
            painter.Draw(new(view.ToClip), view.Size, numbers);
            sight?.Note((float*)numbers, PlainTile.RowLength(view.Size.X), view);
        });
    }

    /// <summary>Notes still things at once.</summary>
    public void Note(List<Shown> things, PassView view, Vector2Int size, bool shadowsOnly)
    {
        _size = size;
        painter.Take(things, view, shadowsOnly);
        painter.Draw(view, size, _numbers.Open());
        _numbers.Close();
    }

    /// <summary>Lets a program with <c>noted.glsl</c> read them as soon as they are there.</summary>
    public void Give(GlProgram program)
    {
        End();
        _numbers.Bind(3);
        program.Set("noted", 3);
        program.Set("notedSize", PlainTile.RowLength(_size.X), RoomFor(_size));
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
