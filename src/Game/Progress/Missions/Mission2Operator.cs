using Engine;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>What a mission counts.</summary>
public abstract class Mission2Operator : Mission2Part
{
    /// <summary>Gives a new record its values.</summary>
    public abstract void InitializeData(Mission2Data data);

    public abstract bool IsCompletable(Mission2Data data);

    /// <summary>A picture of what is counted; null if that has none.</summary>
    public virtual Sprite? Picture => null;
}

/// <summary>Counts up to a number. Others tell it what there is to count.</summary>
public class Mission2OperatorDefault : Mission2Operator
{
    /// <summary>Where the bar of the mission begins.</summary>
    public double initialValue;

    public double startValue;
    public double targetValue = 1;

    /// <summary>Multiplies the target of missions that the player gets from now on.</summary>
    public DoubleCSO? targetFactor;

    /// <summary>The first whose condition is met holds in place of the three values.</summary>
    public List<OverridingOperatorConfig> overridingConfigs = [];

    [Reset] private OverridingOperatorConfig? _activeOverrideConfig;

    public virtual double InitialValue => _activeOverrideConfig?.initialValue ?? initialValue;
    public virtual double StartValue => _activeOverrideConfig?.startValue ?? startValue;
    public virtual double TargetValue =>
        (_activeOverrideConfig?.targetValue ?? targetValue) is var target && targetFactor != null ? Math.Round(target * targetFactor.Value) : target;

    /// <summary>The records that may change: those on which the player works.</summary>
    protected IEnumerable<Mission2Data> OpenDatas => Mission.Datas.Where(ShouldModifyDataValue).ToArray();

    public static bool ShouldModifyDataValue(Mission2Data data) => data is { IsAccepted: true, IsCompleted: false, IsClaimed: false };

    public override void InitializeData(Mission2Data data)
    {
        data.SetInitialValue(InitialValue);
        data.SetTargetValue(TargetValue);
        data.SetCurrentValue(StartValue);
        data.SetInitialized(true);
    }

    public override bool IsCompletable(Mission2Data data) => data.CurrentValue >= data.TargetValue;

    public void IncrementValue(double d)
    {
        foreach (Mission2Data data in OpenDatas) Increment(data, d);
    }

    public void IncrementValueByOne() => IncrementValue(1);

    public void SetValue(double d)
    {
        foreach (Mission2Data data in OpenDatas) data.SetCurrentValue(Math.Min(d, data.TargetValue));
    }

    public void RefreshOverrideConfig()
    {
        OverridingOperatorConfig? met = overridingConfigs.Find(static config => config.condition.Meets);
        if (met == _activeOverrideConfig) return;
        _activeOverrideConfig = met;
        foreach (Mission2Data data in OpenDatas)
        {
            data.SetTargetValue(TargetValue);
            data.InvokeMetaChanged();
        }
    }

    protected static void Increment(Mission2Data data, double d) => data.SetCurrentValue(Math.Min(data.CurrentValue + d, data.TargetValue));

    protected override void DoResume()
    {
        base.DoResume();
        foreach (OverridingOperatorConfig config in overridingConfigs) Listen(config.condition.OnConditionChanged, RefreshOverrideConfig);
        RefreshOverrideConfig();
    }

    public sealed class OverridingOperatorConfig
    {
        [Needed] public AConditionCSO condition = null!;
        public double initialValue;
        public double startValue;
        public double targetValue = 1;
    }
}

/// <summary>Follows a number of the game, so that what the player did before counts too.</summary>
public abstract class AMission2MirroringOperator : Mission2OperatorDefault
{
    public override double StartValue => GetCurrentValue();

    /// <summary>The mission shows a value as it is. Otherwise it counts like any other.</summary>
    protected virtual bool Mirrors => true;

    public abstract double GetCurrentValue();

    /// <summary>Called when the value that is counted has changed.</summary>
    public void UpdateValueAsTargetValue()
    {
        if (!Mirrors) return;
        double value = GetCurrentValue();
        foreach (Mission2Data data in OpenDatas)
            if (data.CurrentValue != value) data.SetCurrentValue(value);
    }

    /// <summary>Listens to what is counted.</summary>
    protected abstract void Listen();

    protected override void DoResume()
    {
        base.DoResume();
        Listen();
        UpdateValueAsTargetValue();
    }
}

/// <summary>Is done when a factory level is reached.</summary>
public sealed class Mission2OperatorWorld : AMission2MirroringOperator
{
    public enum Types { Prestige = 0 }

    public Types type;
    [Needed] public World world = null!;
    public int prestigeIndex;

    public Types Type => type;
    public int PrestigeIndex => prestigeIndex;

    public override double GetCurrentValue() => type == Types.Prestige && world.PrestigeIndex >= prestigeIndex ? 1 : 0;

    protected override void Listen() => Listen(world.OnPrestiged, UpdateValueAsTargetValue);
}
