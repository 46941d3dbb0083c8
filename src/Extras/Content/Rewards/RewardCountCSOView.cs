using Engine;

namespace OstrelExtra.Composition;

public sealed class RewardCountCSOView : ComposedSOView<RewardCountCSO>
{
    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Composable?.OnCountChanged, TriggerChangedAll);
    }
}

/// <summary>Shows a count together with the reward that is counted.</summary>
public sealed class RewardCountCSOView2 : ValueCSOView2<RewardCountCSO>
{
    public double Value => Data?.Value ?? 0;

    public RewardType RewardType => Data?.RewardType ?? RewardType.None;

    /// <summary>Brings the icon into a line of text.</summary>
    public Sheet? RewardIcon_TMPSprite => GameConfig.Instance.GetRewardInfo(RewardType)?.TmpSprite;
}
