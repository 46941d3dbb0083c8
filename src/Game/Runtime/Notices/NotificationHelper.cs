using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>Calls the player back while the game is closed. The device gets anew what to say whenever the player leaves.</summary>
public static class NotificationHelper
{
    private const int DAILY_REMINDER = 9000;
    private const double Day = 86_400;

    /// <summary>Something to say, so many seconds from now.</summary>
    public readonly record struct NotificationInfo(double Delay, string Message);

    public static void ScheduleNotifications()
    {
        ClearNotifications();
        if (!Settings.NotificationEnabled) return;
        DateTime now = WallClock.Now;
        foreach (NotificationInfo notice in GetNotifications())
        {
            Device.Notices.Add(new($"{DAILY_REMINDER + Device.Notices.Count}", "", notice.Message, now.AddSeconds(notice.Delay)));
            Logger.Log(nameof(NotificationHelper), "{0:g}: {1}", now.AddSeconds(notice.Delay), notice.Message);
        }
    }

    public static void ClearNotifications() => Device.Notices.Clear();

    public static IEnumerable<NotificationInfo> GetNotifications()
    {
        yield return new(2 * Day, T._("Notification/Away forty eight hours"));
        foreach (NotificationInfo notice in FactoryNotifications()) yield return notice;
        if (Settings.DaysSinceInstall <= 1) yield return new(Day, T._("Notification/Your woodcutter factory needs you"));
    }

    /// <summary>When the main world will have earned enough for something.</summary>
    private static IEnumerable<NotificationInfo> FactoryNotifications()
    {
        if (GameplayVariables.Instance.GetUniverse()?.MainWorld is not { CurrentState: World.State.Operating } world) yield break;
        OfflineNotificationInfo times = world.GetOfflineNotificationInfos();
        if (times.timeToNextMachine > 0) yield return new(times.timeToNextMachine, T._("Notification/Enough money machine"));
        if (times.timeToNextPrestige > 0) yield return new(times.timeToNextPrestige, T._("Notification/Enough money fabric"));
    }
}
