namespace Varrow.Idle;

/// <summary>What a world or its village earned while the player was away. All durations in seconds.</summary>
public sealed class OfflineResult(double actualDuration, double affectedDuration, double bonus, Currency currency = Currency.Gold)
{
    public readonly double actualDuration = actualDuration;

    /// <summary>The part of the time for which the player is paid.</summary>
    public readonly double affectedDuration = affectedDuration;

    public readonly double bonus = bonus;

    /// <summary>What was earned: coins by the factory, village coins by the houses.</summary>
    public readonly Currency currency = currency;

    /// <summary>Pays for the absence. It is not paid again later.</summary>
    public void Pay(World world, int times = 1)
    {
        using (new GameFrameworkV1.ResourceContextual.AllScope("offline", "")) world.AddCurrency(currency, Math.Ceiling(bonus * times));
        if (currency == Currency.VillageCoin) world.VillageManager?.UpdateLastActiveTime();
        else world.UpdateLastActiveTime();
    }
}

/// <summary>In how many seconds the player can afford something; 0 for never, or too late.</summary>
public sealed class OfflineNotificationInfo(double timeToNextMachine, double timeToNextPrestige)
{
    public readonly double timeToNextMachine = timeToNextMachine;
    public readonly double timeToNextPrestige = timeToNextPrestige;
}
