namespace Engine;

/// <summary>Something that cameras see. Whether they do is worked out from its box, with a window or without.</summary>
public abstract class SceneRenderer : SceneComponent
{
    /// <summary>All that are on, in order of their coming.</summary>
    [DeclaredOnly]
    public static IReadOnlyList<SceneRenderer> All => [];

    /// <summary>The materials as authored, one for each submesh; renderers share them.</summary>
    [DeclaredOnly]
    public Material[] SharedMaterials { get; set; } = [];

    [DeclaredOnly]
    public Material? SharedMaterial { get; set; }

    /// <summary>Copies that belong to this renderer, made at the first reading.</summary>
    [DeclaredOnly]
    public Material[] Materials { get; set; } = [];

    [DeclaredOnly]
    public Material Material { get; set; } = null!;

    /// <summary>Values that hold for this renderer alone.</summary>
    [DeclaredOnly]
    public MaterialValues Values { get; } = new();

    /// <summary>Higher layers are drawn later; within a layer, higher orders.</summary>
    [DeclaredOnly]
    public int SortingLayer { get; set; }

    [DeclaredOnly]
    public int SortingOrder { get; set; }

    [DeclaredOnly]
    public bool CastsShadow { get; set; }

    /// <summary>The room it takes in its object's own space.</summary>
    public abstract Box LocalBox { get; }

    /// <summary>The room it takes in the world.</summary>
    [DeclaredOnly]
    public Box Box => default;

    /// <summary>In the view of a camera.</summary>
    [DeclaredOnly]
    public bool IsVisible => false;
}
