using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>Pays once what was earned while the player was away: as it is, or more for a video or diamonds.</summary>
public abstract class AOfflinePopup : Popup, ISpendable
{
    protected const int Coins = 20;

    /// <summary>On the button that triples it for diamonds.</summary>
    public CurrencySpending? diamondX3;

    private bool _isCollected;

    public OfflineResult? Data { get; private set; }

    /// <summary>The player was away for longer than is paid.</summary>
    public bool LimitExceed => Data != null && Data.actualDuration > Data.affectedDuration;

    /// <summary>What the video is watched for.</summary>
    protected abstract Mediation.RewardType Video { get; }

    ICondition? ISpendable.Constraint => null;

    /// <summary>As much as the shop asks for time; a short absence costs little.</summary>
    double ISpendable.Cost => this.World is { Misc: { } prices } world && Data != null
        ? Math.Ceiling(prices.OfflineDiamondCost * Data.affectedDuration / world.offlineDurationMax) : 0;

    Currency ISpendable.Currency => Currency.Diamond;

    public void Continue() => Collect(1);

    public void VideoCollect()
    {
        if (Mediation.IsRewardedAvailable) Mediation.ShowRewardedVideo(Video, () => Collect(2));
    }

    void ISpendable.OnSpent(CurrencySpending view) => Collect(3);

    void ISpendable.OnSpendFailed(CurrencySpending view, bool balanceShort) =>
        CommonUI2.Current?.QueueSimpleNoticeText(T._("Shop/Not enough diamond"));

    /// <summary>Whoever only wants to go on is paid, too.</summary>
    public override void OnCloseButtonClicked() => Continue();

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        (Data, _isCollected) = (data as OfflineResult, false);
        diamondX3.OrNull()?.Setup(this);
        TriggerChangedAll();
    }

    protected override void OnBeginDismiss(bool animated, float duration)
    {
        base.OnBeginDismiss(animated, duration);
        diamondX3.OrNull()?.TearDown();
        // Something else needs the screen: that is no reason to lose the money.
        Pay(1);
    }

    private void Collect(int times)
    {
        if (_isCollected) return;
        Pay(times);
        Dismiss(true);
    }

    private void Pay(int times)
    {
        if (_isCollected) return;
        _isCollected = true;
        if (Data == null || this.World is not { } world) return;
        Give(world, Math.Ceiling(Data.bonus * times));
    }

    /// <summary>The same absence must not be paid again.</summary>
    protected abstract void Give(World world, double amount);
}

/// <summary>For the factory.</summary>
public sealed class OfflinePopup : AOfflinePopup
{
    protected override Mediation.RewardType Video => Mediation.RewardType.Offline;

    protected override void Give(World world, double amount)
    {
        world.AddGold(amount);
        CommonUI.Current?.SpawnFlyingCash(Coins, Transform.Position);
        world.UpdateLastActiveTime();
    }
}
