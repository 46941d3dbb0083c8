using Engine;

namespace Qxv.AssetManager;

/// <summary>Shows an asset of the library somewhere in the scene.</summary>
public abstract class AssetProvider : SceneComponent
{
    /// <summary>The asset's id in the library.</summary>
    public AssetSelector selector = new();

    /// <summary>Looks the asset up whenever the object is switched on; otherwise only the first time.</summary>
    public bool provideOnEnable = true;

    /// <summary>Looks the asset up again and shows it.</summary>
    public void ProvideAsset()
    {
        Invalidate();
        DoProvideAsset();
    }

    protected virtual void Invalidate() => selector.Invalidate();

    protected abstract void DoProvideAsset();

    protected override void OnCreated()
    {
        if (!provideOnEnable) ProvideAsset();
    }

    protected override void OnEnabled()
    {
        if (provideOnEnable) ProvideAsset();
    }
}
