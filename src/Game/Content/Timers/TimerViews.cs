namespace OstrelExtra.Composition;

/// <summary>Shows how long something still takes.</summary>
public sealed class CooldownUntilTimeCSOView : ValueCSOView<CooldownUntilTimeCSO>
{
    public bool IsCoolingDown => Data?.IsCoolingDown ?? false;

    public double CooldownUntilTime => Data?.CooldownUntilTime ?? 0;

    /// <summary>In seconds.</summary>
    public double CooldownRemainTime => Math.Max(0, CooldownUntilTime - ComposableCommons.CurrentTime);
}

/// <summary>Shows how far a moment is away, in seconds.</summary>
public sealed class TargetTimeCSOView : ValueCSOView<TargetTimeCSO>
{
    public double TargetTime => Data?.TargetTime ?? 0;

    public double CurrentTime => Data?.CurrentTime ?? 0;

    public double TimeToTarget => TargetTime - CurrentTime;

    public double TimeFromTarget => CurrentTime - TargetTime;

    public bool IsBeforeTarget => CurrentTime < TargetTime;

    public bool IsAfterTarget => CurrentTime > TargetTime;
}
