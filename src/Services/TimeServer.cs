using System.Globalization;
using System.Text.Json;
using Engine;

namespace Services;

/// <summary>Knows what time it is as long as the computer does.</summary>
internal static class TimeServer
{
    public static string Answer()
    {
        double seconds = (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
        return JsonSerializer.Serialize(new { t = seconds.ToString(CultureInfo.InvariantCulture) });
    }
}
