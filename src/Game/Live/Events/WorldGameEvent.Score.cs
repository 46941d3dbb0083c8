using GameFrameworkV1;
using KZRA.Core.CallbackLists;

// The score is what the player earns in the event's world while the event runs.
public sealed partial class WorldGameEvent
{
    /// <summary>The prizes for which the server names none of its own.</summary>
    public List<MilestoneRawConfig> milestoneConfigs = [];

    [Reset] private List<MilestoneConfig> _milestoneConfigs = [];

    [field: Saved("CashAcquired")] public double CashAcquired { get; private set; }

    private IEnumerable<MilestoneConfig> OwnMilestones => milestoneConfigs.Select(static own => new MilestoneConfig(own));

    /// <summary>The prizes as the server has told them; none before that.</summary>
    public IReadOnlyList<MilestoneConfig> MilestoneConfigs => _milestoneConfigs;

    public int MilestoneCount => MilestoneConfigs.Count;

    /// <summary>The last one that was reached.</summary>
    public MilestoneConfig? PrevMile => MilestoneConfigs.ElementAtOrDefault(CurrMileIndex - 1);

    public MilestoneConfig? CurrMile => MilestoneConfigs.ElementAtOrDefault(CurrMileIndex);

    /// <summary>How many milestones are reached.</summary>
    public int CurrMileIndex => MilestoneConfigs.Count(milestone => milestone.CashRequired <= CashAcquired);

    /// <summary>0 to 1.</summary>
    public float CurrMileProgress
    {
        get
        {
            if (CurrMile is not { } next) return IsAllMileReached ? 1 : 0;
            double from = PrevMile?.CashRequired ?? 0;
            return (float)((CashAcquired - from) / (next.CashRequired - from));
        }
    }

    public bool IsAllMileReached => MilestoneCount > 0 && CurrMile == null;

    /// <summary>How many of the reached prizes are in the reports.</summary>
    [field: Saved("MilesReachedAnalyticed")] public int MilesReachedAnalyticed { get; private set; }

    /// <summary>How many of them the player has been told of.</summary>
    [field: Saved("MilesTold")] public int MilesTold { get; internal set; }

    /// <summary>The score is on its way to the server.</summary>
    [field: Reset] public bool IsUpdatingScore { get; private set; }

    public CallbackList OnProgressChanged { get; set; } = new();

    public CallbackList OnMilestoneChanged { get; set; } = new();

    public void UpdateScore()
    {
        if (IsUpdatingScore || GameEventController.Current is not { } controller) return;
        IsUpdatingScore = true;
        controller.UpdateScoreToServer(this, _ => IsUpdatingScore = false);
    }

    public IEnumerable<MilestoneConfig> GetMilesReached() => MilestoneConfigs.Take(CurrMileIndex);

    private void OnCashChanged(IResource cash, double change)
    {
        if (change <= 0 || !CanUserProgress) return;
        int before = CurrMileIndex;
        CashAcquired += change;
        OnProgressChanged.Invoke();
        if (CurrMileIndex > before) OnMilestonesReached(before);
    }

    private void OnMilestonesReached(int before)
    {
        int reached = CurrMileIndex;
        for (int number = MilesReachedAnalyticed + 1; number <= reached; number++) ReportMilestone(number);
        MilesReachedAnalyticed = reached;
        OnMilestoneChanged.Invoke();
        for (int number = before + 1; number <= reached; number++)
            UniversalActionManager.BroadcastUniversal(new EventMilestoneReachedAction(number, this));
        UpdateScore();
        if (IsAllMileReached) GameEventController.Current?.UpdateDetailedProgress(this, null);
    }
}
