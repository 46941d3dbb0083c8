using System.Runtime.InteropServices;
using Engine;

namespace Player.Graphics;

/// <summary>
/// Draws items in main memory, strip by strip and on all processors. Software that stands for a graphics processor works out all triangles on the thread that
/// asks for them, and the frame waits for it.
/// </summary>
/// <param name="notesFaces">Else only depths are drawn.</param>
internal sealed unsafe class PlainPainter(bool notesFaces)
{
    /// <summary>The items are looked at in so many parts at the same time.</summary>
    private static readonly int PartCount = Environment.ProcessorCount * 2;

    private readonly List<Item> _items = [];
    private readonly PlainFaces[] _parts = [.. Enumerable.Range(0, PartCount).Select(_ => new PlainFaces(notesFaces))];

    /// <summary>Where the items of each part end.</summary>
    private readonly int[] _ends = new int[PartCount];

    /// <summary>The items may change afterwards, while they are drawn as they are now.</summary>
    /// <param name="isForSun">Only what throws shadows, and without details where there are any.</param>
    public void Take(List<Item> items, bool isForSun = false)
    {
        _items.Clear();
        if (!isForSun) _items.AddRange(items);
        else
            foreach (ref readonly Item item in CollectionsMarshal.AsSpan(items))
                if (item.CastsShadow) _items.Add(item with { Mesh = item.Mesh.Rough ?? item.Mesh });
    }

    /// <summary>Takes what a pass sees of still things.</summary>
    public void Take(Things things, PassView view, bool shadowsOnly = false)
    {
        _items.Clear();
        things.AddSeen(view, _items, shadowsOnly);
    }

    /// <summary>Draws what it has taken while the caller goes on.</summary>
    /// <param name="pixels">As <see cref="PlainStrip"/> fills them.</param>
    /// <param name="then">Is told of each strip that is ready, on the thread that drew it.</param>
    public SharedWork Begin(PassView view, Vector2Int size, uint* pixels, Action<int>? then = null)
    {
        Vector3 half = new(size.X / 2f, size.Y / 2f, 0.5f);
        Matrix4 toPixels = Matrix4.Translate(half) * Matrix4.Scale(half) * view.ToClip;
        Divide();
        return Crew.Begin(new(PartCount, FindFaces), new(PlainStrip.CountIn(size), DrawStrip));

        void FindFaces(int part)
        {
            _parts[part].Clear(size);
            Span<Item> items = CollectionsMarshal.AsSpan(_items)[(part == 0 ? 0 : _ends[part - 1])..(_ends[part])];
            foreach (ref readonly Item item in items) _parts[part].Add(item, toPixels);
        }

        void DrawStrip(int index)
        {
            PlainStrip strip = new(index, size, pixels, notesFaces);
            strip.Clear();
            foreach (PlainFaces part in _parts) part.DrawInto(strip, index);
            then?.Invoke(index);
        }
    }

    /// <summary>Each part has as much to do.</summary>
    private void Divide()
    {
        long all = 0, met = 0;
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(_items)) all += item.Mesh.Order.Length;
        int part = 0;
        for (int i = 0; i < _items.Count; i++)
        {
            while (met * PartCount > all * (part + 1)) _ends[part++] = i;
            met += _items[i].Mesh.Order.Length;
        }
        _ends.AsSpan(part).Fill(_items.Count);
    }
}
