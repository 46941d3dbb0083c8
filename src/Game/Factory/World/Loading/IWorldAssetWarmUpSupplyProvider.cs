using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;

namespace Varrow.Idle;

/// <summary>A content that knows what should be ready before its world is seen.</summary>
public interface IWorldAssetWarmUpSupplyProvider : IGameContent
{
    IEnumerable<ISupplySelector<EngineObject>> GetWarmUpSupplies();
}
