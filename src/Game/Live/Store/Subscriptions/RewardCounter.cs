using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>A reward that comes again and again. Those that nobody takes in time are lost.</summary>
public sealed class RewardCounter
{
    /// <summary>The name under which its values are saved.</summary>
    public string key = "";

    [Needed] public IRewardProvider rewardProvider = null!;

    /// <summary>The time from one reward to the next.</summary>
    public TimeSpanPicker interval = new();

    /// <summary>A reward has come or was taken.</summary>
    public CallbackList<RewardCounter> Changed { get; set; } = new();

    /// <summary>The server time from which the wait for the next reward counts; 0 before the first.</summary>
    public double LastRewardTs
    {
        get => Settings.UniversalSettings.Get(key + "-ts", 0d);
        private set => Settings.UniversalSettings.Set(key + "-ts", value);
    }

    /// <summary>How many the player has taken.</summary>
    public int RewardedCount
    {
        get => Settings.UniversalSettings.Get(key + "-count", 0);
        private set => Settings.UniversalSettings.Set(key + "-count", value);
    }

    public bool HasNewReward { get; private set; }

    /// <summary>Negative when it is due.</summary>
    public double TimeToNextReward => LastRewardTs + interval.Seconds - Now;

    public bool HasNonConsumedReward => RewardedCount < rewardProvider.RewardCount;

    public bool HasPendingReward => HasNewReward && HasNonConsumedReward;

    private static double Now => TimeController.Instance.CurrentServerSeconds;

    /// <returns>False if there is none to take.</returns>
    public bool ConsumePendingReward()
    {
        if (!HasPendingReward)
        {
            Logger.Error<RewardCounter>("{0}: No pending reward", key);
            return false;
        }
        RewardedCount++;
        LastRewardTs += Math.Max(Math.Floor((Now - LastRewardTs) / interval.Seconds), 1) * interval.Seconds;
        SetNew(false);
        return true;
    }

    internal void SetReferenceTimestamp(double ts, bool onlyIfNew)
    {
        if (!onlyIfNew || LastRewardTs < 1) LastRewardTs = ts;
    }

    internal void Step()
    {
        // The clock ran ahead then.
        if (LastRewardTs > Now) LastRewardTs = Now;
        SetNew(TimeToNextReward < 0);
    }

    internal void ResetNewReward() => HasNewReward = false;

    private void SetNew(bool value)
    {
        if (HasNewReward == value) return;
        HasNewReward = value;
        Changed.Invoke(this);
    }
}
