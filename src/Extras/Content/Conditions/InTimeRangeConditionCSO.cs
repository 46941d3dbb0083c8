using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.Times;
using Varrow;

/// <summary>Met between two moments, those included.</summary>
public sealed class InTimeRangeConditionCSO : ACheckedConditionCSO, IUpdatee
{
    public bool useFromTime;
    public TimePicker fromTime = new();
    public bool useToTime;
    public TimePicker toTime = new();

    /// <summary>Watches the game's clock.</summary>
    public bool useCurrentTime;

    /// <summary>What to watch in place of the clock: seconds since 1970.</summary>
    public DoubleCSO? customTimeValueCSO;

    /// <summary>The last result. It is saved, and stays if there is nothing to watch.</summary>
    public bool InTimeRange => Condition;

    protected override IEnumerable<ValueCSO?> Sources => [customTimeValueCSO];

    /// <summary>Time changes nothing in its text, so that only a new result is news.</summary>
    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (CalculateCondition() != Condition) CheckCondition();
    }

    protected override bool CalculateCondition()
    {
        if (!useCurrentTime && customTimeValueCSO == null) return Condition;
        double time = useCurrentTime ? GameplayStatics.CurrentTime : customTimeValueCSO!.Value;
        return (!useFromTime || time >= fromTime.GetTimeAsSecondFromEpoch()) && (!useToTime || time <= toTime.GetTimeAsSecondFromEpoch());
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (useCurrentTime) Updater.Register(this);
        EndWith(() => Updater.Unregister(this));
    }

    protected override void DoSave(PersistentData data) => data.Set(nameof(InTimeRange), Condition);

    protected override void DoLoad(PersistentData data) => Condition = data.Get<bool>(nameof(InTimeRange));
}
