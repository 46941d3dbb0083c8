using Engine;

namespace Qxv.AssetManager;

/// <summary>Prepares the assets as the start of the game does, then lets one load, release and change them.</summary>
public sealed class AssetBench : SceneComponent
{
    /// <summary>Stays hidden until the assets are ready.</summary>
    public SceneObject? shown;

    public void Load(string tag) => AssetManager.Instance?.Load(tag, null);

    public void Release(string tag) => AssetManager.Instance?.Release(tag);

    /// <summary>From the main world to the next one and back.</summary>
    public void ChangeWorld()
    {
        if (AssetManager.Instance is { } library) library.ApplyVariants(1 - library.VariantIndex);
    }

    protected override void OnStarted() => AssetInitializer.Current?.InitAssets(Show);

    private void Show() => shown.OrNull()?.Active = true;
}
