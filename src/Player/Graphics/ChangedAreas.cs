using Drawing;
using Engine;

namespace Player.Graphics;

/// <summary>What a pass with a picture of its own has to draw anew: a thing that moves away mostly has many parts in one place.</summary>
internal sealed class ChangedAreas(Vector2Int size)
{
    private readonly DirtyAreas _joined = new();
    private readonly List<RectInt> _list = [];

    /// <param name="by">How far the view has slid over the pictures; null if nothing stays of them.</param>
    public List<RectInt> Find(Vector2Int? by, PassView view, List<Box> changes, params ReadOnlySpan<SlidingPicture> pictures)
    {
        _joined.Clear();
        _list.Clear();
        if (by == null) _joined.Add(new RectInt(0, 0, size.X, size.Y));
        else foreach (SlidingPicture picture in pictures) picture.Slide(by.Value, _joined);
        foreach (Box change in changes) _joined.Add(PassArea.PixelsOf(view, size, change));
        _joined.Settle();
        for (int i = 0; i < _joined.All.Count; i++)
            if (_joined.All[i] is var area) _list.Add(new(area.Left, area.Top, area.Width, area.Height));
        return _list;
    }
}
