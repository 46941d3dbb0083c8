namespace Varrow.Idle;

/// <summary>What a world earned while the player was away. All durations in seconds.</summary>
public sealed class OfflineResult(double actualDuration, double affectedDuration, IParameter maxDurationParam, double bonus)
{
    public readonly double actualDuration = actualDuration;

    /// <summary>The part that earns.</summary>
    public readonly double affectedDuration = affectedDuration;

    public readonly double bonus = bonus;

    /// <summary>Upgrades can lengthen it while the player looks at the result.</summary>
    public double maxDuration => maxDurationParam.Value;

    /// <summary>The same absence as it counts now.</summary>
    public OfflineResult Adjust()
    {
        double affected = Math.Min(actualDuration, maxDuration);
        return new(actualDuration, affected, maxDurationParam, bonus * (affected / affectedDuration));
    }
}

/// <summary>In how many seconds the player can afford something; 0 for never, or too late.</summary>
public sealed class OfflineNotificationInfo(double timeToNextMachine, double timeToNextPrestige)
{
    public readonly double timeToNextMachine = timeToNextMachine;
    public readonly double timeToNextPrestige = timeToNextPrestige;
}
