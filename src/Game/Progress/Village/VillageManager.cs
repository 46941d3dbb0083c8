using Engine;
using GameFrameworkV1;

/// <summary>The village beside the factory.</summary>
[DeclaredOnly]
public sealed class VillageManager : AssetContent
{
    public void OnApplicationPaused() { }
}
