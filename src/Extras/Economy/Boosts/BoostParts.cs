using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;

/// <summary>True for a while after time was added.</summary>
public sealed class BoostActiveTimeCSO : AConditionCSO, IUpdatee
{
    public TimeMode mode;

    /// <summary>Seconds that <see cref="AddTimeDefault"/> adds. The constant holds without the value.</summary>
    public DoubleCSO? defaultAddTime;
    public double defaultAddTimeConstant = 10;

    [SavedMoment("_StartTime")] private double _startTime;
    [SavedMoment("_EndTime")] private double _endTime;
    [Saved("_Duration")] private double _duration;
    [Saved("_DurationPassed")] private double _durationPassed;
    [Reset] private bool _isInTime;

    public enum TimeMode
    {
        /// <summary>Time runs on while the game is closed.</summary>
        RealTime = 0,
        GameTime = 1,

        /// <summary>Stands still when the game does.</summary>
        GameTimeScaled = 2,
    }

    public CallbackList<BoostActiveTimeCSO> OnTimeChanged { get; set; } = new();

    public override bool Meets => _isInTime;

    private static double Now => GameplayStatics.CurrentTime;

    public void AddTimeDefault() => AddTime(defaultAddTime?.Value ?? defaultAddTimeConstant);

    /// <summary>Adds time to what is left, or from now on.</summary>
    public void AddTime(double seconds)
    {
        if (mode == TimeMode.RealTime) SetEndTime((_isInTime ? _endTime : Now) + seconds);
        else SetDuration(_duration + seconds);
    }

    public void SetEndTime(double time)
    {
        _endTime = time;
        if (!_isInTime) _startTime = Now;
        CheckCondition();
        OnTimeChanged.Invoke(this);
    }

    public void SetDuration(double seconds)
    {
        _duration = seconds;
        CheckCondition();
        OnTimeChanged.Invoke(this);
    }

    public double GetRemainingTime() => !_isInTime ? 0 : Math.Max(0, mode == TimeMode.RealTime ? _endTime - Now : _duration - _durationPassed);

    public double GetCurrentDuration() => !_isInTime ? 0 : mode == TimeMode.RealTime ? _endTime - _startTime : _duration;

    public override void CheckCondition()
    {
        bool isInTime = CalculateInTime();
        if (isInTime == _isInTime) return;
        _isInTime = isInTime;
        Watch(isInTime);
        if (!isInTime)
        {
            (_startTime, _endTime, _duration, _durationPassed) = (0, 0, 0, 0);
            OnTimeChanged.Invoke(this);
        }
        InvokeConditionChanged();
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (mode != TimeMode.RealTime) _durationPassed += dt;
        CheckCondition();
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (_isInTime) Watch(true);
        CheckCondition();
    }

    protected override void DoPause()
    {
        base.DoPause();
        Watch(false);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _isInTime = CalculateInTime();
    }

    private bool CalculateInTime() => mode == TimeMode.RealTime ? _endTime != 0 && Now <= _endTime : _duration > 0 && _durationPassed <= _duration;

    private void Watch(bool isInTime)
    {
        if (isInTime) Updater.Register(this, realtime: mode == TimeMode.GameTime);
        else Updater.Unregister(this, realtime: mode == TimeMode.GameTime);
    }
}

/// <summary>One number while the boost above it is active, another one else.</summary>
public sealed class BoostValueCSO : DoubleCSO
{
    /// <summary>Answer in place of the constants below.</summary>
    public DoubleCSO? inactiveValue, activeValue;
    public double inactiveValueConstant, activeValueConstant;

    public Boost? Boost => Parent as Boost;

    public override double Value => Boost?.Active?.Value == true
        ? activeValue?.Value ?? activeValueConstant
        : inactiveValue?.Value ?? inactiveValueConstant;

    protected override IEnumerable<ValueCSO?> Sources => [inactiveValue, activeValue, Boost?.Active];

    protected override void OnParentSet() => AssertParentType(typeof(Boost), out _);
}

/// <summary>What is left of the time: bindings with <c>on=time</c> follow.</summary>
public sealed class BoostActiveTimeCSOView : ConditionCSOView<BoostActiveTimeCSO>
{
    public double CurrentDuration => Data?.GetCurrentDuration() ?? 0;

    public double RemainingTime => Data?.GetRemainingTime() ?? 0;

    public float RemainingRatio => CurrentDuration > 0 ? (float)Math.Clamp(RemainingTime / CurrentDuration, 0, 1) : 0;

    public float PassedRatio => 1 - RemainingRatio;

    public bool HasRemainingTime => RemainingTime > 0;

    protected override void Follow(BoostActiveTimeCSO data)
    {
        base.Follow(data);
        Listen(data.OnTimeChanged, TriggerChanged_Dynamic);
        Listen(Countdown.Ticks, () => TriggerChanged("time"));
    }
}
