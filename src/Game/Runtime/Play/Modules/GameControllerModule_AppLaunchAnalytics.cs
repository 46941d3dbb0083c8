using Engine;
using Varrow;

namespace Brackwen;

/// <summary>Reports that a notice has called the player back.</summary>
public sealed class GameControllerModule_AppLaunchAnalytics : GameControllerModule
{
    /// <summary>In seconds: who comes later would have come without it.</summary>
    private const double LoginThreshold = 3600;

    protected override Task DoInitializeRoutine()
    {
        if (Device.LaunchNotice is not { } notice) return Task.CompletedTask;
        double timeToClick = (WallClock.Now - notice.Due).TotalSeconds - FrameTime.RealSeconds;
        Analytics.OnApplicationLaunchFromNotification(notice.Text, timeToClick, isLoginThroughNotify: timeToClick <= LoginThreshold);
        return Task.CompletedTask;
    }

    protected override void DoTerminate() { }
}
