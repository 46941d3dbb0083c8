using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

/// <summary>
/// One goal that the game sets the player. What is counted, how it reads, what it pays and where it leads stand in its children;
/// progress stands in its records, of which each time that the mission is set has one.
/// </summary>
public sealed class Mission2 : ComposedSO
{
    public string analyticsID = "";

    /// <summary>Asks for less of the same. Until it is paid, this one counts without being shown.</summary>
    public Mission2? follows;

    private readonly List<Mission2Data> _datas = [];
    private IconCSO? _picture;

    /// <summary>The records come to be others.</summary>
    public CallbackList<Mission2> BeforeDataListChanged { get; set; } = new();
    public CallbackList<Mission2> OnDataListChanged { get; set; } = new();

    /// <summary>A new record has its values.</summary>
    public CallbackList<Mission2, Mission2Data> OnDataInitialize { get; set; } = new();

    /// <summary>What reports call the mission.</summary>
    public string AnalyticsID => analyticsID.Length > 0 ? analyticsID : ID;

    /// <summary>The set that shows the mission. Without one it never shows.</summary>
    public Mission2Set Set { get; private set; } = null!;

    public Mission2Descriptor Descriptor { get; private set; } = null!;
    public Mission2Operator Operator { get; private set; } = null!;
    public Mission2Rewards Rewards { get; private set; } = null!;

    /// <summary>Null if there is no place to work on it.</summary>
    public Mission2Redirect? Redirect { get; private set; }

    public IReadOnlyList<Mission2Extra> Extras { get; private set; } = [];

    /// <summary>The mission's own picture, or that of what it counts.</summary>
    public Sprite? Picture => _picture?.Value ?? Operator.Picture;

    /// <summary>The records of this mission that stand in a set now.</summary>
    public IReadOnlyList<Mission2Data> Datas => _datas;

    /// <summary>The mission does not count for the player at the moment.</summary>
    public bool IsHidden => Hidden?.Meets == true;

    internal HiddenCSO? Hidden { get; private set; }

    public string GetDescription(Mission2Data data) => Descriptor.GetDescription(data);

    public bool IsCompletable(Mission2Data data) => Operator.IsCompletable(data);

    /// <summary>Completes all records, also those that nobody has accepted.</summary>
    public void CompleteAll()
    {
        foreach (Mission2Data data in _datas.ToArray())
            if (!data.IsCompleted && !data.IsClaimed) data.Complete();
    }

    /// <summary>Counts something. To be called by whatever feeds the mission.</summary>
    public void Increment(double d)
    {
        if (Operator is Mission2OperatorDefault counting) counting.IncrementValue(d);
        else Logger.Error<Mission2>("Auto receiver only know how to work with {0}. Currently {1}", nameof(Mission2OperatorDefault), Operator);
    }

    internal void RegisterData(Mission2Data data)
    {
        BeforeDataListChanged.Invoke(this);
        _datas.Add(data);
        OnDataListChanged.Invoke(this);
    }

    internal void UnregisterData(Mission2Data data)
    {
        BeforeDataListChanged.Invoke(this);
        _datas.Remove(data);
        OnDataListChanged.Invoke(this);
    }

    internal void InitializeData(Mission2Data data)
    {
        Operator.InitializeData(data);
        OnDataInitialize.Invoke(this, data);
    }

    protected override void DoWakeUp()
    {
        Descriptor = RequireChild<Mission2Descriptor>();
        Operator = RequireChild<Mission2Operator>();
        Rewards = RequireChild<Mission2Rewards>();
        Redirect = this.GetChild<Mission2Redirect>();
        _picture = this.GetChild<IconCSO>();
        Hidden = this.GetChild<HiddenCSO>();
        Extras = [.. this.GetChildren<Mission2Extra>()];
        base.DoWakeUp();
    }

    protected override void OnParentSet() => Set = FindNearestParent<Mission2Set>()!;
}

/// <summary>A part of a mission.</summary>
public abstract class Mission2Part : ComposedSO
{
    public Mission2 Mission { get; private set; } = null!;

    protected override void OnParentSet() => Mission = RequireNearestParent<Mission2>();
}

/// <summary>Adds to a mission's progress whenever the player does something of a kind.</summary>
public sealed class Mission2ActionReceiver : ActionReceiverCSO
{
    public bool autoIncreaseDefaultOperatorValue = true;

    public Mission2 Mission { get; private set; } = null!;

    protected override void OnParentSet() => Mission = RequireNearestParent<Mission2>();

    protected override void DoTriggerAction()
    {
        base.DoTriggerAction();
        if (autoIncreaseDefaultOperatorValue) Mission.Increment(LastReceivedAction is IValueAction action ? action.ActionValue : 1);
    }
}
