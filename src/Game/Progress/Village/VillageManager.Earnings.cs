using GameFrameworkV1;
using Varrow.Idle;

// What the houses bring, also while nobody looks.
public sealed partial class VillageManager
{
    /// <summary>Coins a second that skipped time brings even to a village without any income.</summary>
    public double leastIncome = 1f / 60;

    /// <summary>The part of the income that goes on while the player is away.</summary>
    public double offlineFactor = 0.5;

    /// <summary>Seconds; whoever comes back sooner gets nothing.</summary>
    public float offlineMin = 10;

    /// <summary>Seconds after which nothing more is earned. Some houses add to it.</summary>
    public float offlineLimit = 7200;

    /// <summary>Coins: less than that is paid without a word.</summary>
    public double leastOffer = 20;

    /// <summary>What an hour of the village costs in diamonds. The market sells several together.</summary>
    public double hourPrice = 5;

    /// <summary>When the player last looked at the village.</summary>
    [field: SavedMoment("LastActiveTime", Always = true)] public double LastActiveTime { get; private set; }

    /// <summary>The player has still to take what was earned. Until then the time away goes on, also if the program ends now.</summary>
    [field: Reset] public bool IsOwing { get; internal set; }

    /// <summary>The houses whose doors the player has opened.</summary>
    public IEnumerable<VillageBuilding> OpenHouses => Buildings.Where(static house => house.IsUnlocked);

    /// <summary>Coins a second of those who need nobody to collect.</summary>
    private double Income => OpenHouses.Where(static house => house.CanAutoCollect).Sum(static house => house.CollectIncome);

    /// <summary>Lets the time away count from now on.</summary>
    public void UpdateLastActiveTime() => (LastActiveTime, IsOwing) = (GameplayStatics.CurrentTime, false);

    /// <summary>For developers: moves the player's last look back by some seconds.</summary>
    public void Test_BeAway(double seconds) => LastActiveTime = GameplayStatics.CurrentTime - seconds;

    public void OnApplicationPaused()
    {
        if (IsVisuallyActive && !IsOwing) UpdateLastActiveTime();
    }

    /// <summary>
    /// Null if there is nothing for the time since the player last looked. Whoever pays it out says so by <see cref="UpdateLastActiveTime"/>.
    /// </summary>
    public OfflineResult? GetOfflineResult()
    {
        double away = GameplayStatics.CurrentTime - LastActiveTime, income = Income;
        if (LastActiveTime <= 1 || away < offlineMin || income <= 0) return null;
        double affected = Math.Min(away, parameters.OfflineLimitMax.Value);
        return new(away, affected, Math.Round(income * offlineFactor * affected), Currency.VillageCoin);
    }

    /// <summary>What some seconds are worth: full houses that wait for the player count once.</summary>
    public double GetTimeTravelValue(double seconds) => Math.Max(leastIncome, Income) * seconds
        + OpenHouses.Where(house => !house.CanAutoCollect && house.CollectDurationFinal <= seconds).Sum(static house => house.CollectCoinFinal);

    public double GetDiamondPrice(double coins) => hourPrice * coins / GetTimeTravelValue(3600);

    public void CollectBuildingCoin(double coins)
    {
        using ResourceContextual.AllScope report = new("house_collect", "");
        World.AddVillageCoin(coins);
    }
}
