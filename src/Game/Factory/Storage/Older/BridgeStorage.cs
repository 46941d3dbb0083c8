using Engine;

/// <summary>Stands for another storage.</summary>
[DeclaredOnly]
public sealed class BridgeStorage : WorldSub, IStorageController
{
    public IStorageData? Data => null;

    public float NetCount => 0;

    public void Setup(IStorageData data) { }
}
