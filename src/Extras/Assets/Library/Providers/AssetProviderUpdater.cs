using Engine;

namespace Qxv.AssetManager;

/// <summary>Has all providers here and below show their assets anew, those that are switched off too.</summary>
public sealed class AssetProviderUpdater : SceneComponent
{
    public bool updateOnEnable;

    /// <summary>When the game moves to another world.</summary>
    public bool updateOnVariant;

    public void UpdateProviders()
    {
        foreach (AssetProvider provider in Object.GetAllInChildren<AssetProvider>(includeInactive: true)) provider.ProvideAsset();
    }

    protected override void OnEnabled()
    {
        if (updateOnEnable) UpdateProviders();
        if (updateOnVariant) this.Listen(AssetManager.Instance?.OnVariantChanged, UpdateProviders);
    }
}
