using Drawing;
using Engine;

namespace Player.Graphics;

/// <summary>What a pass with a picture of its own has to draw anew: a thing that moves away mostly has many parts in one place.</summary>
internal sealed class ChangedAreas(Vector2Int size)
{
    private readonly DirtyAreas _joined = new();
    private readonly List<RectInt> _list = [];

    /// <param name="all">Whatever has changed.</param>
    public List<RectInt> Find(PassView view, List<Box> changes, bool all)
    {
        _joined.Clear();
        _list.Clear();
        if (all) _joined.Add(new RectInt(0, 0, size.X, size.Y));
        else foreach (Box change in changes) _joined.Add(PassArea.PixelsOf(view, size, change));
        _joined.Settle();
        for (int i = 0; i < _joined.All.Count; i++)
            if (_joined.All[i] is var area) _list.Add(new(area.Left, area.Top, area.Width, area.Height));
        return _list;
    }
}
