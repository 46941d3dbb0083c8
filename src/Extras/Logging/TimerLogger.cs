/// <summary>Measures nothing: it always tells 0.</summary>
public static class TimerLogger
{
    public static double Log(string format, params object?[]? args) => 0;
}
