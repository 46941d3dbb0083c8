using Brackwen;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace PowerUp_2024;

/// <summary>Where the time that runs came from last.</summary>
public sealed class PowerUpLastPurchaseSourceRememberCSO : ComposedSO
{
    public CallbackList<PowerUpLastPurchaseSourceRememberCSO> LastPurchaseSourceChangedEvent { get; set; } = new();

    [field: Saved("LastPurchaseSource")] public PowerUpPurchaseSourceType LastPurchaseSource { get; private set; }

    public void SetLastPurchaseSource(PowerUpPurchaseSourceType purchaseType)
    {
        LastPurchaseSource = purchaseType;
        LastPurchaseSourceChangedEvent.Invoke(this);
    }
}

/// <summary>Gives time of a power-up for watching a video.</summary>
public sealed class PowerUpAdsCSO : ComposedSO
{
    private const string RewardContext = "power_up_ads";

    [Needed] public RewardBundleCSO rewardBundleCSO = null!;

    /// <summary>What the player watches the video for.</summary>
    public Mediation.RewardType adRewardType;

    [Needed] public PowerUpCSO powerUpCSO = null!;
    public DoubleCSO? rewardingPowerUpDurationCSO;
    public ActionCSO? noThanksAction;

    public RewardBundleCSO RewardBundleCSO => rewardBundleCSO;

    public Mediation.RewardType AdRewardType => adRewardType;

    public PowerUpCSO PowerUpCSO => powerUpCSO;

    public DoubleCSO? RewardingPowerUpDurationCSO => rewardingPowerUpDurationCSO;

    public void OnAdWatched()
    {
        using (new RewardContextual.RewardContextScope(RewardContext)) rewardBundleCSO.GiveRewardsToSelectedWorld();
        SaveLoadStatics.RequestSave(SaveRequestSource.ReceivePowerup);
    }

    public void OnNoThanks() => noThanksAction?.TriggerAction();
}

/// <summary>Time for diamonds or the like.</summary>
public sealed class PowerUpCurrencyBuyableCSO : ComposedSO
{
    [Needed] public PowerUpCSO powerUpCSO = null!;

    /// <summary>What is bought. Its bundle of rewards stands below it.</summary>
    [Needed] public BuyableCSO buyableCSO = null!;

    /// <summary>How long one piece of time lasts.</summary>
    [Needed] public DoubleCSO powerUpDuration = null!;

    // For reports.
    public string analytics_Context = "", analytics_Item = "";

    public PowerUpCSO PowerUpCSO => powerUpCSO;

    public BuyableCSO BuyableCSO => buyableCSO;

    public DoubleCSO PowerUpDuration => powerUpDuration;
}

public sealed class PowerUpAdsCSOView : View<PowerUpAdsCSO>
{
    /// <summary>The player has watched one and got the time.</summary>
    public DesignerEvent watched = new();

    public RewardBundleCSO? RewardBundleCSO => Data?.RewardBundleCSO;

    public DoubleCSO? RewardingPowerUpDurationCSO => Data?.RewardingPowerUpDurationCSO;

    /// <summary>How many minutes one video brings.</summary>
    public double Minutes => (RewardingPowerUpDurationCSO?.Value ?? 0) / 60;

    public void OnAdsButtonClicked()
    {
        if (Data is not { } data) return;
        BlockUIStatics.RegisterBlocker(this);
        Mediation.ShowRewardedVideoIfAvailable(data.AdRewardType, isRewarded =>
        {
            BlockUIStatics.UnregisterBlocker(this);
            if (!isRewarded) return;
            data.OnAdWatched();
            watched.Invoke();
        });
    }

    public void OnNoThanks() => Data?.OnNoThanks();
}

public sealed class PowerUpCurrencyBuyableCSOView : View<PowerUpCurrencyBuyableCSO>
{
    public PowerUpCSO? PowerUpCSO => Data?.PowerUpCSO;

    public BuyableCSO? BuyableCSO => Data?.BuyableCSO;

    public DoubleCSO? PowerUpDuration => Data?.PowerUpDuration;

    /// <summary>The seconds that the player gets.</summary>
    public double PowerUpActiveTime_OfFirstReward =>
        Data?.BuyableCSO.GetChild<RewardBundleCSO>()?.Rewards.FirstOrDefault() is { } reward ? Data.PowerUpDuration.Value * reward.GetAmount() : 0;

    public double Minutes => PowerUpActiveTime_OfFirstReward / 60;

    public void OnBuyClicked()
    {
        if (Data is not { BuyableCSO: { } buyable } data) return;
        if (buyable.HasAmount >= buyable.CostAmount)
        {
            using ResourceContextual.AllScope scope = new(data.analytics_Context, data.analytics_Item);
            buyable.Buy();
        }
        else if (buyable.CostCSO is { Currency: Currency.Diamond })
        {
            NotEnoughDiamondPopup.OpenPopup();
        }
    }
}
