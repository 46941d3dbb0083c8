using Engine;

namespace KZRA.Core;

public interface IMaterialOverriding
{
    /// <summary>To be called when what stands above may have changed.</summary>
    void RequestRefreshAll();
}

/// <summary>Gives the graphic beside it another material while any <see cref="MaterialOverrider"/> above wants that.</summary>
public sealed class MaterialOverriding : SceneComponent, IMaterialChange, IMaterialOverriding
{
    public MaterialOverrideChannels channels;
    public Material? material;

    private List<MaterialOverrider>? _overriders;
    private Material? _overrideRuntimeMaterial;

    public Material? overrideMaterial => _overrideRuntimeMaterial.OrNull() ?? material;

    /// <summary>Takes the place of the authored material; null brings that back.</summary>
    public void SetDynamicOverrideMaterial(Material? mat) => _overrideRuntimeMaterial = mat;

    public void RequestRefreshAll() => _overriders = null;

    Material? IMaterialChange.Change(Material? material)
    {
        _overriders ??= Object.GetAllInParents<MaterialOverrider>(includeInactive: true);
        foreach (MaterialOverrider overrider in _overriders)
            if (overrider is { IsDestroyed: false, Override: true } && overrider.OverlapChannels(channels)) return overrideMaterial;
        return material;
    }

    protected override void OnEnabled() => RequestRefreshAll();

    protected override void OnParentChanged() => RequestRefreshAll();
}
