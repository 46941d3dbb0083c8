using OstrelExtra.Composition;

/// <summary>Makes good for two faults of former releases, once for each player. The popup only tells: the player has everything before it.</summary>
public sealed class UniversalCompensationCSO : ComposedSO
{
    private const string Source = "compensation";

    /// <summary>For players of later factories who could not join an event.</summary>
    public bool enableCompensation_Factory2_2023_EventJoinError;

    public List<RemoteConfigRewardKeyAndAmount> joinErrorRewards = Rewards(("w1@diamond", 200), ("w1@biz_chest", 2));

    /// <summary>For players of events whose orders changed.</summary>
    public bool enableCompensation_RevertLTEOrderLogic_September2024;

    public List<RemoteConfigRewardKeyAndAmount> orderLogicRewards = Rewards(
        ("w1@resource_nail", 50), ("w1@resource_paint", 50), ("w1@biz_chest", 1), ("w1@workshop_chest", 1), ("w1@item_chest_small", 1));

    [Saved("Factory2_2023_EventJoinError_Checked")] private bool _joinErrorChecked;
    [Saved("RevertLTEOrderLogic_September2024_Compensated")] private bool _orderLogicChecked;

    protected override void DoResume()
    {
        base.DoResume();
        if (enableCompensation_Factory2_2023_EventJoinError && !_joinErrorChecked)
        {
            _joinErrorChecked = true;
            if (Universe?.MainWorld?.PrestigeIndex > 0)
                Compensate(CompensationType.EventJoinError_January2023, joinErrorRewards);
        }
        if (enableCompensation_RevertLTEOrderLogic_September2024 && !_orderLogicChecked)
        {
            _orderLogicChecked = true;
            if (Universe?.Worlds.Any(static world => world.GameEvent is { JoinCount: > 0 }) == true)
                Compensate(CompensationType.RevertLTEOrderLogic_September2024, orderLogicRewards);
        }
    }

    private static List<RemoteConfigRewardKeyAndAmount> Rewards(params IEnumerable<(string Key, double Amount)> rewards) =>
        [.. rewards.Select(static reward => new RemoteConfigRewardKeyAndAmount { rcRewardId = reward.Key, rcRewardAmount = reward.Amount })];

    private void Compensate(CompensationType type, List<RemoteConfigRewardKeyAndAmount> rewards)
    {
        using RewardContextual.RewardContextScope scope = new(Source);
        List<(IComposedReward Reward, GivenRewardData Given)> paid = [];
        RewardCommons.GiveEach(RemoteConfigRewardKeyAndAmount.CreateAll(rewards), reward =>
        {
            reward.GiveReward(Universe?.MainWorld, null, out GivenRewardData given);
            paid.Add((reward, given));
        });
        PopupQueuer.Instance.Queue(new PopupQueuer.Entry(typeof(CompensationPopup))
        {
            data = new CompensationData
            {
                type = type,
                displayText = T._("Compensation/We apologize"),
                rewards = [.. paid.Select(static one => one.Reward)],
                onClaimPressed = _ => RewardCommons.SpawnUIFXInTurn(paid, withAmountText: true),
            },
        });
    }
}
