using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.ForestFeature;

/// <summary>What the trees of a kind look like while they grow.</summary>
public sealed class Forest2TreeVisualConfig : AssetContentSaveless
{
    [Needed] public SupplySelector<IView> cutRootStageModelSupply = null!;

    /// <summary>From the smallest up.</summary>
    public List<StageConfig> stageConfigs = [];

    public SupplySelector<ParticleEffect> shakeFXSupply = new();

    public ISupplySelector<IView>? FindMatchingStageModelSupply(Forest2Tree tree) =>
        tree.IsCut ? cutRootStageModelSupply
        : (stageConfigs.FindLast(stage => stage.fromMaturity <= tree.Maturity) ?? stageConfigs.FirstOrDefault())?.stageModelSupply;

    /// <summary>For whoever loads them ahead.</summary>
    public IEnumerable<ISupplySelector<IView>> GetAllStageModelSupplies() =>
        stageConfigs.Select(static stage => stage.stageModelSupply).Append(cutRootStageModelSupply);

    public sealed class StageConfig
    {
        public float fromMaturity;
        public SupplySelector<IView> stageModelSupply = new();
    }
}

/// <summary>What stands around a forest.</summary>
public sealed class Forest2VisualConfig : AssetContentSaveless
{
    public SupplySelector<IView> fenceSupply = new();
}

public sealed class Forest2View : View<Forest2>
{
    public IReadOnlyList<Forest2TreeSlot>? TreeSlots => Data?.TreeSlots;
}
