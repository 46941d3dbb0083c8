namespace Varrow.Idle;

/// <summary>In how many seconds the player can afford something; 0 for never, or too late.</summary>
public sealed class OfflineNotificationInfo(double timeToNextMachine, double timeToNextPrestige)
{
    public readonly double timeToNextMachine = timeToNextMachine;
    public readonly double timeToNextPrestige = timeToNextPrestige;
}
