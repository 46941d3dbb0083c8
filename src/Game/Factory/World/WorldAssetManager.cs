using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;

/// <summary>Brings in what a world shows and plays, and gives it back. Calls back when that is done.</summary>
[DeclaredOnly]
public sealed class WorldAssetManager : AssetContentSaveless
{
    /// <summary>What is heard in the world.</summary>
    public ISupplySelector<SoundClip>? BackgroundMusicSupply => null;

    public void LoadMain(Action? onComplete) { }

    /// <param name="overridePrestigeIndex">In place of the level that the world has.</param>
    public void Load(int? overridePrestigeIndex, Action? onComplete) { }

    public void WarmUpSupplies(Action? onComplete) { }

    public void UnloadAll(Action? onComplete) { }

    public void UnloadOnPrestige(Action? onComplete) { }

    public void LoadOnPrestige(int prestigeIndex, Action? onComplete) { }
}
