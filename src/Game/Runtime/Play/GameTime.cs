using Engine;

[DeclaredOnly]
public static class GameTime
{
    public static string FormatTimeUTC(double second, string format) => "";

    public static string FormatTimeSpan(double second, string format) => "";
}
