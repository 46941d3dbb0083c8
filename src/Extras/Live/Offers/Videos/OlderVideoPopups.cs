/*
 * Runs popups that trade a rewarded video for something from the shown world. Opening lets the
 * subclass choose an interval reward and fixes its value; a watched video then leads to Give and
 * Consume, a refusal to Reject. The gold popups stand apart from this and only pass a watched
 * video on to their chest view.
 */
using Brackwen;
using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>An older offer: something that a world's rewards bring now and then, for a video.</summary>
public abstract class OfferedForVideoPopup : Popup
{
    /// <summary>
    /// Null if opening found no reward, or once it has been consumed or rejected, so neither
    /// happens twice.
    /// </summary>
    private IntervalReward? _reward;
    private bool _isValid;

    /// <summary>How much the video brings. It is settled when the popup opens.</summary>
    public double Value { get; private set; }

    protected World? ShownWorld { get; private set; }

    protected abstract Mediation.RewardType VideoType { get; }

    /// <summary>One video at most for each time that it opens.</summary>
    public void OnRVPressed()
    {
        // Without a video at hand the attempt is not used up, and the player can press again. It
        // is spent before the video starts, so a second press meanwhile does nothing.
        if (!_isValid || !Mediation.IsRewardedAvailable) return;
        _isValid = false;
        Mediation.ShowRewardedVideoIfAvailable(VideoType, isRewarded =>
        {
            if (isRewarded) Take();
            else OnVideoSkipped();
        });
    }

    public void OnNoThanksPressed()
    {
        _reward?.Reject();
        _reward = null;
        OnCloseButtonClicked();
    }

    protected abstract IntervalReward ChooseReward(RewardManager rewards);

    protected abstract double ChooseValue(World world, IntervalReward reward);

    protected abstract void Give(World world, double value);

    /// <summary>
    /// The popup closes here without Reject or Consume, so the reward itself is left untouched.
    /// </summary>
    protected virtual void OnVideoSkipped() => RequestDismiss();

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        ShownWorld = World.Shown;
        _reward = ShownWorld?.RewardManager is { } rewards ? ChooseReward(rewards) : null;
        // A reward can only come from a shown world, so ShownWorld is not null here or in Take.
        Value = _reward == null ? 0 : ChooseValue(ShownWorld!, _reward);
        _isValid = _reward != null;
        TriggerChangedAll();
    }

    private void Take()
    {
        // Nothing is given if the reward was turned down before the video reported back.
        if (_reward == null) return;
        Give(ShownWorld!, Value);
        _reward.Consume();
        _reward = null;
        // Requested after both Give and Consume, so that the payment and the spent reward are in
        // the state to be saved.
        SaveLoadStatics.RequestSave(SaveRequestSource.ReceivePowerup);
        RequestDismiss();
    }
}

public sealed class VIPInvestorPopup : OfferedForVideoPopup
{
    private const int FlyingCoins = 20;

    protected override Mediation.RewardType VideoType => Mediation.RewardType.VipInvestor;

    protected override IntervalReward ChooseReward(RewardManager rewards) => rewards.VIPInvestor;

    /// <summary>
    /// The reward's value is a factor: 3 with a base income of 200 gives 600.
    /// </summary>
    protected override double ChooseValue(World world, IntervalReward reward) => reward.Value * world.Statistics.GetVIPInvestorBaseIncome();

    protected override void Give(World world, double value)
    {
        world.AddGold(value);
        CommonUI.Current?.SpawnFlyingCash(FlyingCoins, Transform.Position);
    }

    /// <summary>He takes it as a no.</summary>
    protected override void OnVideoSkipped() => OnNoThanksPressed();
}

public sealed class RVLogsPopup : OfferedForVideoPopup
{
    protected override Mediation.RewardType VideoType => Mediation.RewardType.MoreLogs;

    protected override IntervalReward ChooseReward(RewardManager rewards) => rewards.RVLogs;

    /// <summary>
    /// Rounded down to whole logs, 2.7 to 2, so the cast in Give drops no fraction.
    /// </summary>
    protected override double ChooseValue(World world, IntervalReward reward) => Math.Floor(reward.ValueSolid);

    protected override void Give(World world, double value) => world.RewardManager.RemainingRVLogs.Value += (int)value;
}

/// <summary>A chest for a video stands beside what the popup is about.</summary>
public abstract class BaseX2GoldPopup : Popup
{
    [Needed] public ChestRVView newChestRV = null!;

    public void OnRVCompleted() => newChestRV.OnWatchedRV();
}

public sealed class X2GoldPopup : BaseX2GoldPopup;

public sealed class VillageX2GoldPopup : BaseX2GoldPopup;
