using GameFrameworkV1;

namespace Brackwen.ExecutingFeature;

/// <summary>Has things done when their time has come, while the game is under way.</summary>
public abstract class AssetExecutor : AssetContent
{
    /// <summary>In their order.</summary>
    public List<AbstractAssetExecutable> executables = [];

    protected void ExecuteAll() => executables.ExecuteAll();
}
