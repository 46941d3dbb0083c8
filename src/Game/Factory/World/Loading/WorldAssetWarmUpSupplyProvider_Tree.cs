using Brackwen.ForestFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;

namespace Varrow.Idle;

/// <summary>Gets the models of all trees ready that stand in the forests of its world, or will stand there next.</summary>
public sealed class WorldAssetWarmUpSupplyProvider_Tree : AssetContentSaveless, IWorldAssetWarmUpSupplyProvider
{
    public IEnumerable<ISupplySelector<EngineObject>> GetWarmUpSupplies()
    {
        IEnumerable<Forest2> forests = this.FindBeside<Forest2>();
        IEnumerable<TreeKind?> kinds = forests.SelectMany(
            static forest => forest.Trees.Select(static tree => tree.TreeKind).Append(forest.SelectedTreeKind));
        return kinds.Distinct().SelectMany(static kind => kind?.TreeVisualConfig?.GetAllStageModelSupplies() ?? []);
    }
}
