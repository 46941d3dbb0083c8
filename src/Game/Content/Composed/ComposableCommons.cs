namespace OstrelExtra.Composition;

public static class ComposableCommons
{
    /// <summary>The clock of all timers among the contents, in seconds.</summary>
    public static double CurrentTime => GameplayStatics.CurrentTime;
}
