using Engine;

namespace Qxv.AssetManager;

/// <summary>Has all providers here and below show their assets anew, those that are switched off too.</summary>
public sealed class AssetProviderUpdater : SceneComponent
{
    public bool updateOnEnable;

    /// <summary>When the game moves to another world.</summary>
    public bool updateOnVariant;

    private AssetManager? _library;

    public void UpdateProviders()
    {
        foreach (AssetProvider provider in Object.GetAllInChildren<AssetProvider>(includeInactive: true)) provider.ProvideAsset();
    }

    protected override void OnEnabled()
    {
        if (updateOnEnable) UpdateProviders();
        _library = updateOnVariant ? AssetManager.Instance : null;
        if (_library != null) _library.OnVariantChanged += OnVariantChanged;
    }

    protected override void OnDisabled()
    {
        if (_library != null) _library.OnVariantChanged -= OnVariantChanged;
    }

    private void OnVariantChanged(AssetManager library, int index) => UpdateProviders();
}
