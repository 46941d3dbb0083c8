using Engine;

/// <summary>Lets time pass in tests.</summary>
internal static class Playing
{
    /// <param name="step">The seconds of a frame.</param>
    public static void Play(this GameRun run, double seconds, double step = 0.1)
    {
        for (double frames = Math.Round(seconds / step); frames > 0; frames--) run.Frame(step);
    }
}
