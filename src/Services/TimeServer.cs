using System.Globalization;
using System.Text.Json;
using Varrow;

namespace Services;

/// <summary>Knows what time it is as long as the computer does. One that has forgotten it still gets a time to play in.</summary>
internal static class TimeServer
{
    public static string Answer()
    {
        double seconds = Math.Clamp(Calendar.Now, 0, TimeController.LatestSeconds);
        return JsonSerializer.Serialize(new { t = seconds.ToString(CultureInfo.InvariantCulture) });
    }
}
