using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Shop;
using Varrow.Idle;

/// <summary>A chest for some watched videos; then there is a pause.</summary>
public sealed class ChestRVCSO : ComposedSO
{
    [Needed] public ChestCSO chest = null!;

    /// <summary>How many videos bring a chest.</summary>
    public int rvNumRequired = 3;

    /// <summary>A new factory begins without any.</summary>
    public bool resetWatchedCountOnPrestige;

    /// <summary>For reports.</summary>
    public string analyticsPlacement = "";

    public ChestCSO Chest => chest;

    public int RvNumRequired => rvNumRequired;

    /// <summary>The pause after a video. While it runs, videos don't count.</summary>
    public PresetDurationCooldownTimerCSO ChestTime { get; private set; } = null!;

    public VariableDoubleCSO WatchedRVCount { get; private set; } = null!;

    public bool IsClaimable => WatchedRVCount.Value >= rvNumRequired;

    public void CountVideo()
    {
        if (ChestTime.IsReady) WatchedRVCount.AddCurrentValue(1);
    }

    public void ClaimChest()
    {
        if (!IsClaimable) return;
        WatchedRVCount.SetCurrentValue(0);
        chest.AddAndQueueOneChest(OnChestOpened);
        ChestTime.StartTimer();
    }

    protected override void DoWakeUp()
    {
        ChestTime = RequireChild<PresetDurationCooldownTimerCSO>();
        WatchedRVCount = RequireChild<VariableDoubleCSO>();
        base.DoWakeUp();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(World.OnPrestiged, OnPrestiged);
    }

    private void OnPrestiged()
    {
        if (resetWatchedCountOnPrestige) WatchedRVCount.SetCurrentValue(0);
    }

    private void OnChestOpened(ChestOpenResult result) => RewardCommons.SendAnalyticsEvent_ChestOpen(result, analyticsPlacement);
}

/// <summary>How many videos are still missing for the chest.</summary>
public sealed class ChestRVView : View<ChestRVCSO>
{
    public ChestCSO? Chest => Data?.Chest;

    public ChestVisualConfigCSO? Look => Chest?.VisualConfig;

    public CooldownUntilTimeCSO? Pause => Data?.ChestTime.Time;

    /// <summary>How many of the videos have been watched, from 0 to 1.</summary>
    public float Progress => Data == null ? 0 : MathF.Min(1, (float)Data.WatchedRVCount.Value / Data.RvNumRequired);

    public string WatchedText => $"{Data?.WatchedRVCount.Value} / {Data?.RvNumRequired}";

    public bool IsClaimable => Data is { IsClaimable: true };

    /// <summary>The next video that the player watches counts.</summary>
    public bool IsCounting => Data is { IsClaimable: false, ChestTime.IsReady: true };

    public void Claim() => Data?.ClaimChest();

    /// <summary>To be called when the player has watched a video for it.</summary>
    public void OnWatchedRV() => Data?.CountVideo();

    protected override void Follow(ChestRVCSO data)
    {
        Listen(data.WatchedRVCount, TriggerChangedAll);
        Listen(data.ChestTime.Time, TriggerChangedAll);
    }
}

/// <summary>Finds the chest for videos that belongs to a kind of chest of the player's world.</summary>
public class ChestRVInjector : SimpleInjectorView<ChestRVCSO, View<ChestRVCSO>>
{
    public ChestType chestType;

    protected override bool FollowsPlayer => true;

    protected override ChestRVCSO? Data => ChestRV;

    protected virtual ChestRVCSO? ChestRV => Find(chestType)?.GetChild<ChestRVCSO>();

    protected static ChestCSO? Find(ChestType type) => World.Shown?.RewardManager.GetNewChest(type);
}
