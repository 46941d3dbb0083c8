using Engine;

namespace KZRA.Supports.AssetSupply;

public static class AssetSupplySystemStatics
{
    static AssetSupplySystemStatics() => RunReset.Register(() => LoadingCounter_Fast = 0);

    /// <summary>How many assets are on their way. Worlds change when there are none.</summary>
    public static int LoadingCounter_Fast { get; internal set; }
}
