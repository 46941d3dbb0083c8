/*
 * Holds a pass's start, end and running flag, and mirrors that flag as a condition. SetBeginAt
 * stores the two moments and, if now lies between them, calls Run, which sets the flag, publishes
 * the times and then invokes OnBegin. The frame update publishes the moving times and ends an
 * overdue pass through ForceEnd. NewpassActive listens to both callbacks and compares its own flag
 * with IsRunning.
 */
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

/// <summary>How long a season pass lasts.</summary>
public sealed class NewpassTiming : ComposedSO, INewpassUpdatee
{
    /// <summary>
    /// Below zero, so it fails the test for a start above 0; with both moments at -1, duration,
    /// passed and remaining time come out as 0.
    /// </summary>
    private const double Never = -1;

    /// <summary>In seconds.</summary>
    public double duration;

    /// <summary>Follow the seconds, for conditions and texts.</summary>
    public VariableDoubleCSO? passedTimePublishing, remainingTimePublishing, startTimePublishing, endTimePublishing;

    public CallbackList<NewpassTiming> OnBegin { get; set; } = new();
    public CallbackList<NewpassTiming> OnEnd { get; set; } = new();

    [field: SavedMoment("StartTime")] public double StartTime { get; private set; } = Never;

    [field: SavedMoment("EndTime")] public double EndTime { get; private set; } = Never;

    [field: Saved("IsRunning")] public bool IsRunning { get; private set; }

    public double CurrentDuration => EndTime - StartTime;

    /// <summary>
    /// Stops at the full duration: start 100, end 150, now 170 gives 50. The inner Max matters
    /// because Math.Clamp throws when its upper bound is below the lower.
    /// </summary>
    public double PassedTime => Math.Clamp(ANewpassManager.CurrentTime - StartTime, 0, Math.Max(0, CurrentDuration));

    public double RemainingTime => Math.Max(0, EndTime - ANewpassManager.CurrentTime);

    public void SetBeginNow() => SetBeginAt(ANewpassManager.CurrentTime);

    /// <summary>Runs only if that time has come and is not over.</summary>
    public void SetBeginAt(double time)
    {
        (StartTime, EndTime) = (time, time + duration);
        double now = ANewpassManager.CurrentTime;
        // Both ends count: start 100 and duration 50 still begin at 150, not at 151. A duration of
        // 0 never begins. A pass already running gets the new moments without a second OnBegin.
        if (!IsRunning && StartTime > 0 && StartTime < EndTime && StartTime <= now && now <= EndTime) Run(true, OnBegin);
        else UpdateTimeValues(dynamicOnly: false);
    }

    public void ForceEnd()
    {
        if (IsRunning) Run(false, OnEnd);
    }

    void INewpassUpdatee.OnCurrentPassManagedUpdate(Newpass pass, float dt)
    {
        if (!IsRunning) return;
        UpdateTimeValues(dynamicOnly: true);
        // A pass in use outlasts its end, with the remaining time at 0, until a later frame finds
        // it free.
        if (ANewpassManager.CurrentTime > EndTime && !pass.IsInUse) ForceEnd();
    }

    protected override void DoResume()
    {
        base.DoResume();
        UpdateTimeValues(dynamicOnly: false);
    }

    private void Run(bool isRunning, CallbackList<NewpassTiming> news)
    {
        // Must precede the callbacks, since NewpassActive.Check reads IsRunning when they arrive.
        IsRunning = isRunning;
        UpdateTimeValues(dynamicOnly: false);
        news.Invoke(this);
    }

    private void UpdateTimeValues(bool dynamicOnly)
    {
        passedTimePublishing?.SetCurrentValue(PassedTime);
        remainingTimePublishing?.SetCurrentValue(RemainingTime);
        if (dynamicOnly) return;
        startTimePublishing?.SetCurrentValue(StartTime);
        endTimePublishing?.SetCurrentValue(EndTime);
    }
}

/// <summary>True while the pass runs.</summary>
public sealed class NewpassActive : BoolCSO, INewpassChild
{
    public CallbackList<NewpassActive> OnActiveChanged { get; set; } = new();

    public Newpass Pass { get; private set; } = null!;

    [field: Reset] public bool IsActive { get; private set; }

    public override bool Value => IsActive;

    protected override void OnParentSet() => Pass = RequireNearestParent<Newpass>();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Pass.Timing.OnBegin, Check);
        Listen(Pass.Timing.OnEnd, Check);
        // Catches up with a pass that was already running before the listeners were added.
        Check();
    }

    private void Check()
    {
        if (IsActive == Pass.Timing.IsRunning) return;
        IsActive = !IsActive;
        OnActiveChanged.Invoke(this);
        InvokeValueChanged();
    }
}
