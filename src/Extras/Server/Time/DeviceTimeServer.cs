using Engine;

namespace Varrow;

/// <summary>The device's own clock, for scenes that are opened without the launcher.</summary>
public sealed class DeviceTimeServer : ITimeServer
{
    public string Name => "device";

    public Task<DateTime> GetTimeAsync() => Task.FromResult(WallClock.UtcNow);
}
