/// <summary>Where times were once measured. Silent; the calls stay for the next time.</summary>
public static class TimerLogger
{
    public static double Log(string format, params object?[]? args) => 0;
}
