using OstrelExtra.Composition;
using RemoteConfig;
using Varrow;

/// <summary>Makes good for two faults of former releases, once for each player. The popup only tells: the player has everything before it.</summary>
public sealed class UniversalCompensationCSO : ComposedSO
{
    private const string JoinErrorKey = "Factory2_2023_EventJoinError_Checked", OrderLogicKey = "RevertLTEOrderLogic_September2024_Compensated",
        Source = "compensation";

    /// <summary>For players of later factories who could not join an event.</summary>
    public bool enableCompensation_Factory2_2023_EventJoinError;

    /// <summary>For players of events whose orders changed.</summary>
    public bool enableCompensation_RevertLTEOrderLogic_September2024;

    private bool _joinErrorChecked, _orderLogicChecked;

    protected override void DoReset()
    {
        base.DoReset();
        _joinErrorChecked = _orderLogicChecked = false;
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (enableCompensation_Factory2_2023_EventJoinError && !_joinErrorChecked)
        {
            _joinErrorChecked = true;
            if (Universe?.MainWorld?.PrestigeIndex > 0)
                Compensate(CompensationType.EventJoinError_January2023, ("w1@diamond", 200), ("w1@biz_chest", 2));
        }
        if (enableCompensation_RevertLTEOrderLogic_September2024 && !_orderLogicChecked)
        {
            _orderLogicChecked = true;
            if (Universe?.Worlds.Any(static world => world.GameEvent is { JoinCount: > 0 }) == true)
                Compensate(CompensationType.RevertLTEOrderLogic_September2024,
                    ("w1@resource_nail", 50), ("w1@resource_paint", 50), ("w1@biz_chest", 1), ("w1@workshop_chest", 1));
        }
    }

    protected override void DoSave(PersistentData data)
    {
        data.Set(JoinErrorKey, _joinErrorChecked);
        data.Set(OrderLogicKey, _orderLogicChecked);
    }

    protected override void DoLoad(PersistentData data)
    {
        _joinErrorChecked = data.Get<bool>(JoinErrorKey);
        _orderLogicChecked = data.Get<bool>(OrderLogicKey);
    }

    private void Compensate(CompensationType type, params (string Key, double Amount)[] rewards)
    {
        using RewardContextual.RewardContextScope scope = new(Source);
        List<(IComposedReward Reward, GivenRewardData Given)> paid = [];
        foreach ((string key, double amount) in rewards)
        {
            if (RewardRemoteConfig.Instance?.CreateDynamicReward(key, amount) is not { } reward) continue;
            reward.GiveReward(Universe?.MainWorld, null, out GivenRewardData given);
            paid.Add((reward, given));
        }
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
