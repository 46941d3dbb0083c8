using Engine;
using OstrelExtra.Composition;

/// <summary>Extends a cooldown by a fixed time for each reward of a type.</summary>
public sealed class RewardReceiver_ExtendCooldownUntilTime : RewardReceiver
{
    public RewardType rewardType;
    [Needed] public CooldownUntilTimeCSO cooldown = null!;

    /// <summary>In seconds, unless the other says so.</summary>
    public double duration;

    public DoubleCSO? durationCSO;

    protected override bool ShouldProcess(RewardGivingAction rga) => rga.RewardType == rewardType && rga.World == World;

    protected override void Receive(GivenRewardData? given) =>
        cooldown.ExtendCoolingDownTime(Math.Ceiling(given?.givingData.Amount ?? 0) * (durationCSO?.Value ?? duration));
}
