using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Keeps a few missions of a long order in its set: whenever a place is free, the next one comes.</summary>
public class Mission2SetProcessorMain : Mission2SetProcessor
{
    private const string CountKey = "TotalFilledCount";

    public int maxConcurrentMissionCount = 3;
    public List<Mission2> missionsOrder = [];

    /// <summary>Nothing comes while it is not met.</summary>
    public AConditionCSO? available;

    /// <summary>In place of the order.</summary>
    public AbstractMission2List? missions2List;

    private int _totalFilledCount;
    private bool _isPrestiging;

    public CallbackList<Mission2SetProcessorMain, Mission2Data> OnMissionClaimed { get; set; } = new();

    public CallbackList<int> OnTotalFilledCountUpdated { get; set; } = new();

    public IReadOnlyList<Mission2> MissionsOrder => missions2List == null ? missionsOrder : missions2List.MissionsOrder;

    /// <summary>So many missions of the order have come.</summary>
    public int TotalFilledCount
    {
        get => _totalFilledCount;
        set
        {
            if (_totalFilledCount == value) return;
            _totalFilledCount = value;
            OnTotalFilledCountUpdated.Invoke(value);
        }
    }

    /// <summary>The order is used up.</summary>
    public bool MissionFilled => TotalFilledCount >= MissionsOrder.Count;

    protected override bool DoHasPersistentData => true;

    /// <summary>The order begins again when it is used up.</summary>
    protected virtual bool IsEndless => false;

    public void TryFill()
    {
        int free = maxConcurrentMissionCount - Set.MissionDatas.Count;
        if (free <= 0 || _isPrestiging || available?.Meets == false) return;
        if (IsEndless && MissionFilled) TotalFilledCount = 0;
        int first = TotalFilledCount;
        Mission2Data[] datas = [.. MissionsOrder.Skip(first).Take(free).Select(Set.CreateMissionData)];
        if (datas.Length == 0) return;
        for (int i = 0; i < datas.Length; i++) datas[i].Index = first + i;
        // Adding them leads back here, with the next ones.
        TotalFilledCount += datas.Length;
        Set.AddMissions(datas);
    }

    protected override void Process() => TryFill();

    protected override void OnCompleted(Mission2Data data)
    {
        if (data.Mission.GetChild<Mission2ExtraCompleteCount>() is { } counter) counter.SetCompletedCount(counter.CompletedCount + 1);
    }

    protected override void OnClaimed(Mission2Data data) => OnMissionClaimed.Invoke(this, data);

    protected override void DoReset()
    {
        base.DoReset();
        _isPrestiging = false;
        TotalFilledCount = 0;
    }

    protected override void DoResume()
    {
        Listen(World?.OnBeforePrestige, OnBeforePrestige);
        Listen(World?.OnAfterPrestige, OnAfterPrestige);
        Listen(available?.OnConditionChanged, TryFill);
        // The order may have grown since the last visit: what is open says how far the player has come.
        foreach ((int i, Mission2 mission) in MissionsOrder.Index())
            if (!IsEndless && Set.MissionDatas.Any(data => data.Mission == mission)) TotalFilledCount = Math.Max(TotalFilledCount, i + 1);
        base.DoResume();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.SetOrOmit(CountKey, TotalFilledCount, 0);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        TotalFilledCount = data.Get<int>(CountKey);
    }

    private void OnBeforePrestige() => _isPrestiging = true;

    private void OnAfterPrestige()
    {
        _isPrestiging = false;
        TryFill();
    }
}

/// <summary>Begins the order again when it is used up.</summary>
public sealed class Mission2SetProcessorMain_Repeatable : Mission2SetProcessorMain
{
    protected override bool IsEndless => true;
}

/// <summary>An order of missions.</summary>
public abstract class AbstractMission2List : AssetContentSaveless
{
    public abstract IReadOnlyList<Mission2> MissionsOrder { get; }
}

/// <summary>The first order whose condition is met.</summary>
public sealed class ProxyMission2List : AbstractMission2List
{
    public List<Entry> mission2ListEntries = [];

    public override IReadOnlyList<Mission2> MissionsOrder => mission2ListEntries.Find(static entry => entry.available.Meets)?.missionsOrder ?? [];

    public sealed class Entry
    {
        public List<Mission2> missionsOrder = [];
        public AConditionCSO available = null!;
    }
}

/// <summary>Met when the order of a processor is used up.</summary>
public sealed class Mission2SetProcessorFilledCondition : AConditionCSO
{
    [Engine.Needed] public Mission2SetProcessorMain mission2SetProcessorMain = null!;

    [Reset] private bool _meets;

    public override bool Meets => _meets;

    protected override bool DoHasPersistentData => false;

    public override void CheckCondition()
    {
        base.CheckCondition();
        if (_meets == mission2SetProcessorMain.MissionFilled) return;
        _meets = !_meets;
        InvokeConditionChanged();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(mission2SetProcessorMain.OnTotalFilledCountUpdated, CheckCondition);
        CheckCondition();
    }
}
