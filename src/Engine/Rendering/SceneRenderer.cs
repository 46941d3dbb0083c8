namespace Engine;

/// <summary>Something that cameras see. Whether they do is worked out from its box, with a window or without.</summary>
public abstract class SceneRenderer : SceneComponent
{
    [RunState] private static readonly List<SceneRenderer> On = [];

    private Material[]? _ownMaterials;
    private int _index;

    /// <summary>All that are on, in no special order.</summary>
    public static IReadOnlyList<SceneRenderer> All => On;

    /// <summary>The materials as authored, one for each submesh; renderers share them.</summary>
    [field: Authored] public Material[] SharedMaterials
    {
        get;
        set
        {
            field = value;
            _ownMaterials = null;
        }
    } = [];

    public Material? SharedMaterial
    {
        get => SharedMaterials is [var first, ..] ? first : null;
        set => SharedMaterials = value == null ? [] : [value];
    }

    /// <summary>Copies that belong to this renderer, made at the first reading.</summary>
    public Material[] Materials
    {
        get => _ownMaterials ??= SharedMaterials.Length == 0 ? [new()] : Array.ConvertAll(SharedMaterials, m => m.Clone());
        set => _ownMaterials = value;
    }

    public Material Material { get => Materials[0]; set => Materials = [value]; }

    /// <summary>The material that a submesh is drawn with; null for the plain one.</summary>
    public Material? DrawnMaterial(int submesh)
    {
        Material[] materials = _ownMaterials ?? SharedMaterials;
        return materials.Length == 0 ? null : materials[Math.Min(submesh, materials.Length - 1)];
    }

    /// <summary>Values that hold for this renderer alone.</summary>
    [field: Authored] public MaterialValues Values { get; } = new();

    /// <summary>Among translucent things, higher layers are drawn later; within a layer, higher orders.</summary>
    [field: Authored] public int SortingLayer { get; set; }

    [field: Authored] public int SortingOrder { get; set; }

    [field: Authored] public bool CastsShadow { get; set; } = true;

    /// <summary>The room it takes in its object's own space.</summary>
    public abstract Box LocalBox { get; }

    /// <summary>The room it takes in the world.</summary>
    public virtual Box Box => LocalBox.Mapped(Transform.ToWorld);

    /// <summary>Whether any camera sees it.</summary>
    public bool IsVisible
    {
        get
        {
            if (!IsOn) return false;
            Box box = Box;
            for (int i = 0; i < SceneCamera.All.Count; i++)
                if (SceneCamera.All[i].Sees(box)) return true;
            return false;
        }
    }

    /// <summary>The box around all that an object and those below it show. Particles do not count.</summary>
    public static Box BoxAround(SceneObject thing, bool includeInactive = false)
    {
        var renderers = Lend<List<SceneRenderer>>.Take();
        thing.GetAllInChildren(renderers, includeInactive);
        Box? around = null;
        foreach (SceneRenderer renderer in renderers) around = around?.Including(renderer.Box) ?? renderer.Box;
        Lend<List<SceneRenderer>>.Return(renderers);
        return around ?? new(thing.Transform.Position, Vector3.Zero);
    }

    protected internal override void OnEnabled()
    {
        _index = On.Count;
        On.Add(this);
    }

    protected internal override void OnDisabled()
    {
        SceneRenderer last = On[^1];
        On[_index] = last;
        last._index = _index;
        On.RemoveAt(On.Count - 1);
    }
}
