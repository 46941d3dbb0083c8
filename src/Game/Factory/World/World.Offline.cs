namespace Varrow.Idle;

public sealed partial class World
{
    /// <summary>The time away counts from now on.</summary>
    public void UpdateLastActiveTime() { }

    /// <summary>Null if the player was not away for long enough.</summary>
    /// <param name="overrideDuration">Seconds in place of those that the player was away.</param>
    public OfflineResult? GetOfflineResult(double? overrideDuration = null) => null;

    public OfflineNotificationInfo GetOfflineNotificationInfos() => new(0, 0);
}
