namespace Engine;

/// <summary>Is told which part of the interface its mask leaves visible.</summary>
public interface IClipped
{
    /// <summary>In every frame after the layout, in the root canvas' space. An empty rectangle hides everything.</summary>
    void Clip(Rect visible);

    /// <summary>A mask above was switched on or off, so another one may be the nearest.</summary>
    void OnMasksChanged();
}

/// <summary>
/// Cuts off whatever below it sticks out of its rectangle; out there nothing of it is hit. What stands on the same
/// object, such as a frame with its shadow, stays whole.
/// </summary>
public sealed class UiMask : SceneComponent
{
    [RunState] private static readonly List<UiMask> On = [];

    private readonly List<IClipped> _items = [];

    /// <summary>How much smaller the visible part is: left, bottom, right, top.</summary>
    [field: Authored] public Vector4 Padding { get; set; }

    /// <summary>The visible part in the rectangle's own space.</summary>
    public Rect Area
    {
        get
        {
            Rect all = UiRect!.Rect;
            return Rect.Between(all.Min + new Vector2(Padding.X, Padding.Y), all.Max - new Vector2(Padding.Z, Padding.W));
        }
    }

    /// <summary>What this mask and those above it leave visible, in the root canvas' space.</summary>
    public Rect Clip
    {
        get
        {
            Matrix4 toRoot = UiRect!.RootCanvas is { } root ? root.Transform.FromWorld * Transform.ToWorld : Transform.ToWorld;
            Rect clip = Upright(Area, toRoot);
            return Above is { } above ? clip.Intersect(above.Clip) : clip;
        }
    }

    public void Register(IClipped item) => _items.Add(item);

    public void Unregister(IClipped item) => _items.Remove(item);

    /// <summary>The largest upright part of the area: clips can't tilt.</summary>
    private static Rect Upright(Rect area, in Matrix4 toRoot)
    {
        Vector3 across = toRoot.Vector(new(area.Width / 2, 0, 0)), up = toRoot.Vector(new(0, area.Height / 2, 0));
        Vector2 half = new(Math.Abs(Math.Abs(across.X) - Math.Abs(up.X)), Math.Abs(Math.Abs(across.Y) - Math.Abs(up.Y)));
        Vector2 center = (Vector2)toRoot.Point(area.Center);
        return Rect.Between(center - half, center + half);
    }

    /// <summary>The next mask that cuts this one's rectangle too.</summary>
    private UiMask? Above
    {
        get
        {
            for (UiRect? at = UiRect; at is not (null or { OwnCanvas.DrawsAlone: true }); at = at.ParentRect)
                if (at.ParentRect?.OwnMask is { } mask) return mask;
            return null;
        }
    }

    internal static void TellAll()
    {
        for (int i = 0; i < On.Count; i++)
            if (On[i]._items.Count > 0) On[i].Tell(On[i].Clip);
    }

    private void Tell(Rect visible)
    {
        for (int i = _items.Count - 1; i >= 0; i--)
        {
            IClipped item = _items[i];
            if (item.Exists()) Guard.Call(item, visible, static (i, v) => i.Clip(v));
            else _items.RemoveAt(i);
        }
    }

    protected internal override void OnEnabled()
    {
        if (UiRect == null) return;
        UiRect.OwnMask = this;
        On.Add(this);
        TellBelow();
    }

    protected internal override void OnDisabled()
    {
        if (UiRect == null) return;
        UiRect.OwnMask = null;
        On.Remove(this);
        TellBelow();
    }

    private void TellBelow()
    {
        var below = Lend<List<IClipped>>.Take();
        Object.GetAllInChildren(below);
        foreach (IClipped item in below) item.OnMasksChanged();
        Lend<List<IClipped>>.Return(below);
    }
}
