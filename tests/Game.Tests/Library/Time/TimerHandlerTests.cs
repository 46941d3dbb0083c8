using Engine;
using Varrow;

namespace Game.Tests.Library;

public class TimerHandlerTests
{
    [Theory]
    [InlineData(3600, "10:17:00")]
    [InlineData(7200, "10:00:00")]
    [InlineData(86400, "00:00:00")]
    public void Periods_begin_with_the_hour_or_the_day(double duration, string begin)
    {
        using GameRun run = new();
        WallClock.UtcNow = new DateTime(2026, 5, 4, 10, 17, 30);
        TimerHandler timer = new(serverTime: false, timeAlign: true, duration, checkpoint: 1);
        Assert.Equal(begin, TimeUtils.SecondsToDateTime(timer.CheckPoint!.Value).ToString("HH:mm:ss"));
    }

    [Theory]
    [InlineData(0, 25, 20)]
    [InlineData(0, 20, 10)]
    [InlineData(40, 25, 30)]
    public void Periods_that_have_passed_are_skipped(double before, double now, double after)
    {
        using GameRun run = new();
        WallClock.UtcNow = TimeUtils.SecondsToDateTime(1_000_000 + now);
        TimerHandler timer = new(serverTime: false, timeAlign: false, 10, 1_000_000 + before);
        timer.UpdateCheckPoint(now: false);
        Assert.Equal(1_000_000 + after, timer.CheckPoint!.Value, 0.001);
        Assert.Equal(after + 10 - now, timer.Remaining, 0.001);
    }
}
