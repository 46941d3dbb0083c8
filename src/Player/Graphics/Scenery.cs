using Engine;

namespace Player.Graphics;

/// <summary>
/// What stands in the world in this frame. It tells what moves from what stands still, since most of the world does and
/// need not be drawn anew.
/// </summary>
internal sealed class Scenery(MeshStore meshes)
{
    /// <summary>A thing that has not changed for so long counts as still.</summary>
    private const double RestSeconds = 3;

    /// <summary>They join the others together, so often: each time, a part of the picture is drawn anew.</summary>
    private const double SettleSeconds = 0.5;

    private readonly Dictionary<SceneRenderer, Shown> _known = [];
    private readonly List<Shown> _newcomers = [];
    private int _frame, _renderers;
    private double _settledAt;
    private bool _settles;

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

    /// <summary>Those that are about furniture.</summary>
    public List<Box> FurnitureChanges { get; } = [];

    /// <param name="keepsStill">Otherwise everything counts as moving.</param>
    public void Update(bool keepsStill)
    {
        _frame++;
        Changes.Clear();
        FurnitureChanges.Clear();
        Moving.Clear();
        Translucent.Clear();
        IsNew = false;
        _settles = FrameTime.RealSeconds - _settledAt >= SettleSeconds;
        if (_settles) _settledAt = FrameTime.RealSeconds;

        if (SceneRenderer.All.Count > _renderers * 2) FillMeshes();
        _renderers = SceneRenderer.All.Count;
        int met = 0;
        for (int i = 0; i < SceneRenderer.All.Count; i++)
        {
            if (SceneRenderer.All[i] is not SceneMesh { DrawnMesh: { } mesh } shownMesh) continue;
            met++;
            Meet(shownMesh, mesh, keepsStill);
        }
        if (met < _known.Count) DropMissing();
        Welcome(keepsStill);
        for (int i = 0; i < InstanceBatch.Drawn.Count; i++) Add(InstanceBatch.Drawn[i]);
        if (FurnitureChanges.Count > 0) ListFurniture();
    }

    /// <summary>A new scene brings hundreds of meshes whose triangles nobody has worked out yet.</summary>
    private static void FillMeshes() =>
        Parallel.ForEach(SceneRenderer.All.OfType<SceneMesh>().Select(static r => r.DrawnMesh).Distinct(), static mesh => _ = mesh?.Box);

    private void Meet(SceneMesh renderer, Mesh mesh, bool keepsStill)
    {
        if (!_known.TryGetValue(renderer, out Shown? shown))
        {
            _known[renderer] = shown = new() { ChangedAt = FrameTime.RealSeconds, Frame = _frame };
            shown.Refresh(renderer, mesh, meshes);
            _newcomers.Add(shown);
            return;
        }
        shown.Frame = _frame;
        Box before = shown.Box;
        if (shown.Refresh(renderer, mesh, meshes))
        {
            shown.ChangedAt = FrameTime.RealSeconds;
            if (shown.IsStill) SetStill(shown, false, before);
            shown.IsFurniture = false;
        }
        else if (shown.IsStill && !keepsStill)
        {
            SetStill(shown, false, before);
        }
        else if (_settles && !shown.IsStill && keepsStill && FrameTime.RealSeconds - shown.ChangedAt > RestSeconds && shown.IsSolid)
        {
            SetStill(shown, true, before);
        }
        if (!shown.IsStill) AddMoving(shown);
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
        Changes.Add(place);
        if (shown.IsFurniture) FurnitureChanges.Add(place);
    }

    /// <summary>What comes with a new scene is still until it moves; a single newcomer is likely to move at once.</summary>
    private void Welcome(bool keepsStill)
    {
        if (_newcomers.Count == 0) return;
        IsNew = keepsStill && _newcomers.Count * 3 > _known.Count;
        foreach (Shown shown in _newcomers)
        {
            if (IsNew && shown.IsSolid) SetStill(shown, true, shown.Box);
            else AddMoving(shown);
        }
        _newcomers.Clear();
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
