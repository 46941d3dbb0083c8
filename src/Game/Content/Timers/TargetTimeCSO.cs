using KZRA.Core.CallbackLists;
using OstrelExtra.Times;

namespace OstrelExtra.Composition;

/// <summary>A moment that others count towards: that of another content, a fixed one, or else what features set.</summary>
public sealed class TargetTimeCSO : DoubleCSO
{
    /// <summary>Another content that says when, in seconds since 1970.</summary>
    public ValueCSO? targetTimeCSO;

    /// <summary>A fixed moment.</summary>
    public TimePicker? targetTime;

    /// <summary>Says what time it is now, in place of the game's clock.</summary>
    public ValueCSO? currentTimeCSO;

    public CallbackList<TargetTimeCSO> OnTimeChanged { get; set; } = new();

    public double CurrentTime => currentTimeCSO?.NumberValue ?? GameplayStatics.CurrentTime;

    /// <summary>In seconds since 1970.</summary>
    public double TargetTime => targetTimeCSO?.NumberValue ?? targetTime?.GetTimeAsSecondFromEpoch() ?? ManualTargetTime;

    /// <summary>What features have set; 0 if they have not.</summary>
    [field: SavedMoment("ManualTargetTime")] public double ManualTargetTime { get; private set; }

    public override double Value => TargetTime;

    protected override IEnumerable<ValueCSO?> Sources => [targetTimeCSO, currentTimeCSO];

    public void SetCustomTargetTime(double time)
    {
        ManualTargetTime = time;
        InvokeValueChanged();
    }

    public void SetCustomTargetTimeFromNow(double seconds) => SetCustomTargetTime(CurrentTime + seconds);

    public override void InvokeValueChanged()
    {
        OnTimeChanged.Invoke(this);
        base.InvokeValueChanged();
    }
}
