using Engine;

namespace Qxv.AssetManager;

/// <summary>Puts a library into use. It stands before those who need one.</summary>
public sealed class AssetManagerInstanceBinder : SceneComponent
{
    [Needed] public AssetManager assetManager = null!;

    protected override void OnCreated() => assetManager.InitializeAsInstance();
}
