using Engine;
using Varrow;

namespace Game.Tests.Runtime;

/// <summary>Tells the game the time of day without asking anyone outside.</summary>
internal sealed class TestClock : ITimeServer
{
    public string Name => "wall";

    public static void Set(DateTime time)
    {
        WallClock.UtcNow = time;
        TimeController.ServerPool = [new TestClock()];
        TimeController.Instance.Synchronize();
    }

    public Task<DateTime> GetTimeAsync() => Task.FromResult(WallClock.UtcNow);
}
