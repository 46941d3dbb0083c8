namespace OstrelExtra.Composition;

/// <summary>Shows how far a moment is away, in seconds.</summary>
public sealed class TargetTimeCSOView : ATimerView<TargetTimeCSO>
{
    public double TargetTime => Data?.TargetTime ?? 0;

    public double CurrentTime => Data?.CurrentTime ?? 0;

    public double TimeToTarget => TargetTime - CurrentTime;

    public double TimeFromTarget => CurrentTime - TargetTime;

    public bool IsBeforeTarget => CurrentTime < TargetTime;

    public bool IsAfterTarget => CurrentTime > TargetTime;
}
