using System.Runtime.InteropServices;
using Engine;

namespace Player.Graphics;

/// <summary>
/// Draws items in main memory, strip by strip on all processors. Software that stands for a graphics processor works out all triangles on the thread that
/// asks for them, and the frame waits for it.
/// </summary>
/// <param name="notesFaces">Else only depths are drawn.</param>
internal sealed unsafe class PlainPainter(bool notesFaces)
{
    private const int StripHeight = 48;

    private Item[] _items = [];
    private Box[] _boxes = [];
    private int _count;

    /// <summary>The items may change afterwards, while they are drawn as they are now.</summary>
    /// <param name="isForSun">Only what throws shadows, and without details where there are any.</param>
    public void Take(List<Item> items, bool isForSun = false)
    {
        _count = 0;
        if (_items.Length < items.Count) (_items, _boxes) = (new Item[items.Count * 2], new Box[items.Count * 2]);
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(items))
            if (!isForSun) _items[_count++] = item;
            else if (item.CastsShadow) _items[_count++] = item with { Mesh = item.Mesh.Rough ?? item.Mesh };
    }

    /// <summary>Can be called on any thread.</summary>
    /// <param name="pixels">As <see cref="PlainStrip"/> fills them.</param>
    public void Draw(PassView view, Vector2Int size, uint* pixels)
    {
        for (int i = 0; i < _count; i++) _boxes[i] = view.InPicture(_items[i].Box);
        Vector3 half = new(size.X / 2f, size.Y / 2f, 0.5f);
        Matrix4 toPixels = Matrix4.Translate(half) * Matrix4.Scale(half) * view.ToClip;
        Parallel.For(0, (size.Y + StripHeight - 1) / StripHeight, i =>
        {
            int first = i * StripHeight, end = Math.Min(first + StripHeight, size.Y);
            float low = first * 2f / size.Y - 1, high = end * 2f / size.Y - 1;
            PlainStrip strip = new(size, pixels, notesFaces, first, end);
            strip.Clear();
            for (int j = 0; j < _count; j++)
                if (_boxes[j] is var box && box.Max.Y >= low && box.Min.Y <= high && box.Max.X >= -1 && box.Min.X <= 1) strip.Draw(_items[j], toPixels);
        });
    }
}
