using Engine;

namespace Player.Graphics;

/// <summary>Which face each pixel shows, and how far away it is.</summary>
/// <param name="most">There is room for so many pixels, see <see cref="PlainStrip.RoomFor"/>.</param>
/// <param name="painter">It notes faces. What is never noted at the same time can share one.</param>
internal sealed unsafe class NotedPixels(int most, PlainPainter painter) : IDisposable
{
    private readonly GlNumbers _numbers = new(most * 3);
    private Vector2Int _size;

    /// <summary>While they are noted, no program can read them.</summary>
    private SharedWork? _noting;

    /// <summary>Those in which <see cref="Begin"/> has noted anything. They are complete when a program can read the pixels.</summary>
    public TileSet Tiles { get; } = new();

    /// <summary>Notes them while the game goes on.</summary>
    /// <returns>Where they come to stand.</returns>
    public uint* Begin(List<Item> items, in CameraView view)
    {
        End();
        _size = view.Size;
        Tiles.Clear(_size);
        painter.Take(items);
        uint* numbers = _numbers.Open();
        int row = PlainStrip.RowLength(_size.X);
        // Compared as whole numbers: for fractions, the runtime has a slow loop, and until it compiled that for the second time, a place opened with late frames.
        uint nothing = BitConverter.SingleToUInt32Bits(1);
        Func<RectInt, bool> hasAny = HasAny;
        _noting = painter.Begin(new(view.ToClip), view.Size, numbers, MarkTiles);
        return numbers;

        void MarkTiles(int strip)
        {
            int bottom = strip * PlainStrip.Height;
            Tiles.Mark(new RectInt(0, bottom, _size.X, Math.Min(PlainStrip.Height, _size.Y - bottom)), hasAny);
        }

        bool HasAny(RectInt tile)
        {
            for (int y = tile.YMin; y < tile.YMax; y++)
                if (new ReadOnlySpan<uint>(numbers + y * row + tile.XMin, tile.Width).ContainsAnyExcept(nothing)) return true;
            return false;
        }
    }

    /// <summary>Notes them at once, and tells how far one can see.</summary>
    public void Note(List<Item> items, in CameraView view, LastSight sight)
    {
        float* depths = (float*)Begin(items, view);
        _noting!.Finish();
        sight.Note(depths, PlainStrip.RowLength(view.Size.X), view);
        End();
    }

    /// <summary>Notes still things at once.</summary>
    public void Note(Things things, PassView view, Vector2Int size)
    {
        _size = size;
        painter.Take(things, view);
        painter.Begin(view, size, _numbers.Open()).Finish();
        _numbers.Close();
    }

    /// <summary>Lets a program with <c>noted.glsl</c> read them as soon as they are there.</summary>
    public void Give(GlProgram program)
    {
        End();
        _numbers.Bind(3);
        program.Set("noted", 3);
        program.Set("notedSize", PlainStrip.RowLength(_size.X), PlainStrip.RoomFor(_size));
    }

    private void End()
    {
        if (_noting == null) return;
        _noting.Finish();
        _noting = null;
        _numbers.Close();
    }

    public void Dispose()
    {
        End();
        _numbers.Dispose();
    }
}
