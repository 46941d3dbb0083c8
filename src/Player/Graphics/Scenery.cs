using Engine;

namespace Player.Graphics;

/// <summary>
/// What stands in the world in this frame. It tells what moves from what stands still, since most of the world does and
/// need not be drawn anew.
/// </summary>
internal sealed class Scenery(MeshStore meshes)
{
    /// <summary>A thing that has not changed for so long counts as still.</summary>
    private const double RestSeconds = 1;

    /// <summary>
    /// All that rests so near joins the others at once. A part of the picture is drawn anew, so the next place waits a little. The same holds
    /// for what leaves: its old picture stays for another frame or two.
    /// </summary>
    private const float SettleReach = 5;
    private const double SettleSeconds = 0.05;

    /// <summary>Nearer than this a thing still hides the place that it has left.</summary>
    private const float GoneReach = 0.5f;

    /// <summary>So many newcomers are another place. Their triangles are worked out beside the game, and each frame takes over some for so long.</summary>
    private const int WholePlace = 100;
    private const double PlaceSeconds = 0.01;

    private readonly Dictionary<SceneRenderer, Shown> _known = [];
    private readonly List<(SceneMesh Renderer, Mesh Mesh)> _newcomers = [];
    private int _frame;
    private double _settledAt;

    /// <summary>Where things come to rest in this frame.</summary>
    private Vector3? _settling;

    /// <summary>Places that still things have left, and that are not told yet.</summary>
    private readonly List<(Box Place, bool IsFurniture, Shown Who)> _left = [];
    private bool _hasFurnitureChanged;

    /// <summary>Solid things that stand still.</summary>
    public List<Shown> Still { get; } = [];

    /// <summary>Those of them that never moved and stand on the ground: poles and lamps do over open ground.</summary>
    public List<Shown> Furniture { get; } = [];

    /// <summary>Solid things that move.</summary>
    public List<Item> Moving { get; } = [];

    public List<Item> Translucent { get; } = [];

    /// <summary>Where still things came, went or changed since the last frame.</summary>
    public List<Box> Changes { get; } = [];

    /// <summary>So much has changed that the places do not matter.</summary>
    public bool IsNew { get; private set; }

    /// <summary>Another place is about to come, and is not ready to be drawn.</summary>
    public bool IsComing { get; private set; }

    /// <summary>The changes that are about furniture.</summary>
    public List<Box> FurnitureChanges { get; } = [];

    /// <param name="keepsStill">Otherwise everything counts as moving.</param>
    /// <param name="canWait">There is a picture to be shown until another place is ready.</param>
    public void Update(SceneCamera camera, bool keepsStill, bool canWait)
    {
        _frame++;
        Changes.Clear();
        FurnitureChanges.Clear();
        Moving.Clear();
        Translucent.Clear();
        IsNew = false;
        _settling = null;
        _hasFurnitureChanged = false;
        TellLeft(keepsStill);

        _newcomers.Clear();
        int met = 0;
        for (int i = 0; i < SceneRenderer.All.Count; i++)
        {
            if (SceneRenderer.All[i] is not SceneMesh { DrawnMesh: { } mesh } shownMesh) continue;
            if (_known.TryGetValue(shownMesh, out Shown? shown))
            {
                met++;
                Meet(shown, shownMesh, mesh, camera, keepsStill);
            }
            else
            {
                _newcomers.Add((shownMesh, mesh));
            }
        }
        if (met < _known.Count) DropMissing();
        Welcome(keepsStill, canWait);
        for (int i = 0; i < InstanceBatch.Drawn.Count; i++) Add(InstanceBatch.Drawn[i]);
        if (_hasFurnitureChanged) ListFurniture();
    }

    private void Meet(Shown shown, SceneMesh renderer, Mesh mesh, SceneCamera camera, bool keepsStill)
    {
        shown.Frame = _frame;
        Box before = shown.Box;
        if (shown.Refresh(renderer, mesh, meshes, camera))
        {
            shown.ChangedAt = FrameTime.RealSeconds;
            if (shown.IsStill) SetStill(shown, false, before);
            shown.IsFurniture = false;
        }
        else if (shown.IsStill && !keepsStill)
        {
            SetStill(shown, false, before);
        }
        else if (!shown.IsStill && keepsStill && FrameTime.RealSeconds - shown.ChangedAt > RestSeconds && shown.IsSolid && Settles(shown.Box.Center))
        {
            SetStill(shown, true, before);
        }
        if (!shown.IsStill) AddMoving(shown);
    }

    private bool Settles(Vector3 place)
    {
        if (_settling == null && FrameTime.RealSeconds - _settledAt >= SettleSeconds) (_settling, _settledAt) = (place, FrameTime.RealSeconds);
        return _settling is { } middle && Vector3.Distance(place, middle) < SettleReach;
    }

    private void SetStill(Shown shown, bool isStill, Box place)
    {
        if (isStill)
        {
            shown.Place = Still.Count;
            Still.Add(shown);
        }
        else
        {
            // The last one takes its place.
            Still[shown.Place] = Still[^1];
            Still[^1].Place = shown.Place;
            Still.RemoveAt(Still.Count - 1);
            shown.Place = -1;
        }
        if (isStill) Tell(place, shown.IsFurniture);
        else _left.Add((place, shown.IsFurniture, shown));
        _hasFurnitureChanged |= shown.IsFurniture;
    }

    private void Tell(Box place, bool isFurniture)
    {
        Changes.Add(place);
        if (isFurniture) FurnitureChanges.Add(place);
    }

    /// <param name="bit">
    /// Only what lies around one place: where a thing has gone, since its old picture would be seen beside it, else the one that waits longest.
    /// </param>
    private void TellLeft(bool bit)
    {
        if (_left.Count == 0) return;
        Vector3 first = _left[Math.Max(0, _left.FindIndex(left => HasGone(left.Who, left.Place)))].Place.Center;
        if (bit) _settling = first;
        _left.RemoveAll(left =>
        {
            if (bit && Vector3.Distance(left.Place.Center, first) > SettleReach) return false;
            Tell(left.Place, left.IsFurniture);
            return true;
        });
    }

    private bool HasGone(Shown who, in Box place) => who.Frame < _frame - 1 || Vector3.Distance(who.Box.Center, place.Center) > GoneReach;

    /// <summary>What comes with another place is still until it moves; a single newcomer is likely to move at once.</summary>
    private void Welcome(bool keepsStill, bool canWait)
    {
        if (_newcomers.Count == 0) return;
        bool isPlace = IsComing || _newcomers.Count >= WholePlace || _newcomers.Count * 2 > _known.Count;
        IsComing = isPlace && !meshes.Prepare(_newcomers.Select(static newcomer => newcomer.Mesh), canWait ? PlaceSeconds : double.PositiveInfinity);
        if (IsComing) return;
        IsNew = isPlace && keepsStill;
        if (IsNew) _left.Clear();
        foreach ((SceneMesh renderer, Mesh mesh) in _newcomers)
        {
            Shown shown = _known[renderer] = new() { ChangedAt = FrameTime.RealSeconds, Frame = _frame };
            shown.Refresh(renderer, mesh, meshes);
            if (IsNew && shown.IsSolid) SetStill(shown, true, shown.Box);
            else AddMoving(shown);
        }
    }

    private void DropMissing()
    {
        foreach ((SceneRenderer renderer, Shown shown) in _known)
        {
            if (shown.Frame == _frame) continue;
            if (shown.IsStill) SetStill(shown, false, shown.Box);
            _known.Remove(renderer);
        }
    }

    private void AddMoving(Shown shown)
    {
        foreach (Item item in shown.Items) (item.Surface == Surface.Solid ? Moving : Translucent).Add(item);
    }

    private void Add(InstanceBatch batch)
    {
        Color tint = batch.Material?.Color ?? Color.White;
        Surface surface = batch.Material?.Surface ?? Surface.Solid;
        List<Item> items = surface == Surface.Solid ? Moving : Translucent;
        foreach (GpuMesh part in meshes.Get(batch.Mesh))
        {
            foreach (Instance instance in batch.Instances)
            {
                GpuMesh.Copy copy = new(instance.Place, tint * instance.Color, instance.Glow, 0);
                items.Add(new(part, copy, part.Box.Mapped(instance.Place), surface, CastsShadow: true));
            }
        }
    }

    private void ListFurniture()
    {
        Furniture.Clear();
        foreach (Shown shown in Still)
            if (shown.IsFurniture && shown.Box.Size is var size && size.Y < MathF.Max(size.X, size.Z) * 2) Furniture.Add(shown);
    }
}
