using Engine;

namespace KZRA.Supports.AssetSupply;

public static class AssetSupplySystemStatics
{
    /// <summary>How many assets are on their way. Worlds change when there are none.</summary>
    [field: RunState] public static int LoadingCounter_Fast { get; internal set; }
}
