namespace Varrow.Idle;

/// <summary>In how many seconds the player can afford something; 0 for never, or too late.</summary>
public readonly record struct OfflineNotificationInfo(double TimeToNextMachine, double TimeToNextPrestige);
