using System.Runtime.InteropServices;
using Engine;

namespace Player.Graphics;

/// <summary>Things that stand still. Their boxes lie side by side: each piece of a picture asks all of them, and sees few.</summary>
internal sealed class Things
{
    private readonly List<Shown> _all = [];
    private readonly List<Box> _boxes = [];
    private readonly List<Item> _counted = [];

    public IReadOnlyList<Shown> All => _all;

    /// <returns>Its place among them.</returns>
    public int Add(Shown thing)
    {
        _all.Add(thing);
        _boxes.Add(thing.Box);
        return _all.Count - 1;
    }

    /// <summary>The last one takes the place.</summary>
    public void RemoveAt(int place)
    {
        int last = _all.Count - 1;
        (_all[place], _boxes[place]) = (_all[last], _boxes[last]);
        _all.RemoveAt(last);
        _boxes.RemoveAt(last);
    }

    public void Clear()
    {
        _all.Clear();
        _boxes.Clear();
    }

    /// <summary>Adds what a pass sees of them to a list.</summary>
    public void AddSeen(in PassView view, List<Item> into, bool shadowsOnly = false)
    {
        ReadOnlySpan<Box> boxes = CollectionsMarshal.AsSpan(_boxes);
        for (int i = 0; i < boxes.Length; i++)
        {
            if (!view.Sees(boxes[i])) continue;
            foreach (ref readonly Item item in _all[i].Items.AsSpan())
                if ((item.CastsShadow || !shadowsOnly) && view.Sees(item.Box)) into.Add(item);
        }
    }

    /// <summary>How many corners a pass sees. Drawing takes the longer the more there are.</summary>
    public int CountCorners(in PassView view)
    {
        AddSeen(view, _counted);
        int corners = _counted.Sum(static item => item.Mesh.Order.Length);
        _counted.Clear();
        return corners;
    }
}
