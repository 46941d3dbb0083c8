namespace OstrelExtra.Composition;

public sealed class BoughtCSOView : ValueCSOView<BoughtCSO>
{
    public bool Bought => Data?.Bought ?? false;
}

public sealed class RewardedCSOView : ValueCSOView<RewardedCSO>
{
    public bool IsRewarded => Data?.Rewarded ?? false;
}

public sealed class AvailableCSOView : ConditionCSOView<AvailableCSO>
{
    public bool IsAvailable => Meets;
}

public sealed class HiddenCSOView : ConditionCSOView<HiddenCSO>
{
    public bool IsHidden => Meets;
}

public sealed class LockedCSOView : ConditionCSOView<LockedCSO>
{
    public bool IsLocked => Meets;
}

public sealed class SoldOutCSOView : ConditionCSOView<SoldOutCSO>
{
    public bool IsSoldOut => Meets;
}

public sealed class RewardableCSOView : ConditionCSOView<RewardableCSO>
{
    public bool Rewardable => Meets;
}

public sealed class LimitedCSOView : ConditionCSOView<LimitedCSO>
{
    public bool IsLimited => Meets;
}
