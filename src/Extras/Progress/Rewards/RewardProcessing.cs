using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

/// <summary>Lets authors say who decides on which type of reward.</summary>
public sealed class RewardProcessorRegistererCSO : AssetContentSaveless
{
    [Needed] public WorldRewardProcessingManager rewardProcessingManager = null!;

    public List<RewardTypeProcessorMapping> mappings = [];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (RewardTypeProcessorMapping mapping in mappings) rewardProcessingManager.RegisterProcessor(mapping.RewardType, mapping.Processor!);
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (RewardTypeProcessorMapping mapping in mappings) rewardProcessingManager.UnregisterProcessor(mapping.RewardType, mapping.Processor!);
    }
}

public sealed class RewardTypeProcessorMapping
{
    public RewardType rewardType;

    /// <summary>An <see cref="IRewardProcessor"/>.</summary>
    public ComposedSO? processor;

    public RewardType RewardType => rewardType;

    public IRewardProcessor? Processor => (IRewardProcessor?)processor;
}
