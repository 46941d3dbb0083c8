using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow.Authentication;
using Varrow.Idle;
using Varrow.Server;

/// <summary>A live event with a world of its own. The server says when it takes place; each run of it begins anew.</summary>
public sealed partial class WorldGameEvent : AssetContent, IRewardSource
{
    /// <summary>What the server calls it.</summary>
    public string id = "";

    public World? world;

    /// <summary>The content that stands for the event wherever a view shows it.</summary>
    public GameEventCSO? rootCSO;

    /// <summary>Contents of the event's world that a new run leaves alone.</summary>
    public List<AssetContent> eventResetExclusions = [];

    /// <summary>What the player finds there at first.</summary>
    public int firstCash = 50, firstLogs = 5;

    public EventInfo info = new();

    /// <summary>What the statistics of the factory say of it.</summary>
    public List<DynamicFactorySummaryLineCSO> figures = [];

    [Saved("LiveData")] private readonly GameEventLiveData _liveData = new();

    /// <summary>The run that the server has spoken of last.</summary>
    [Saved("LastServerEventID")] private string _lastServerEventID = "";

    /// <summary>The one that the server speaks of. Null while there is none.</summary>
    public static WorldGameEvent? Main => GameEventManager.Instance?.MainEvent;

    public string ID => id;

    public GameEventCSO? RootCSO => rootCSO;

    public string DisplayName => info.DisplayName;

    public GameEventLiveData LiveData => _liveData;

    /// <summary>The server's name for this run of the event; empty while there is none.</summary>
    [field: Reset] public string ServerEventID { get; private set; } = "";

    public bool IsServerEvent => ServerEventID != "";

    public bool CanUserProgress => LiveData.CanUserProgress;

    /// <summary>How often this run has invited the player.</summary>
    [field: Saved("NoticedCount")] public int NoticedCount { get; private set; }

    /// <summary>Whether it is hidden may have changed.</summary>
    public CallbackList OnMetaChanged { get; set; } = new();

    public CallbackList OnLiveDataChanged { get; set; } = new();

    public void SetServerData(EventResponseData response)
    {
        ServerEventID = response.Id;
        _milestoneConfigs = MilestoneConfig.ReadAll(response) is { Count: > 0 } told ? told : [.. OwnMilestones];
        if (_lastServerEventID != ServerEventID) (NoticedCount, MilesReachedAnalyticed, MilesTold, _lastServerEventID) = (0, 0, 0, ServerEventID);
        // Then the player takes part, but the answer to that was lost.
        bool isNews = response.Joined && !response.Claimed && LastResetServerEventID != ServerEventID;
        if (isNews) ResetDataForNewEvent();
        LiveData.SetServerData(response);
        if (isNews) CountJoin();
        OnProgressChanged.Invoke();
    }

    public void SetToUnavailable() => LiveData.SetAvailable(false);

    /// <summary>Counts that the player has seen the poster.</summary>
    public void OnNoticed() => NoticedCount++;

    /// <summary>True for whoever takes part; others may have to reach something before they hear of the event.</summary>
    public bool IsNotPrejoinAndHidden() => LiveData.HasJoined || rootCSO?.PrejoinHidden?.Meets != true;

    public void TriggerMetaChanged() => OnMetaChanged.Invoke();

    protected override void DoInitBind()
    {
        base.DoInitBind();
        world?.GameEvent = this;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(Client.OnChangeProviderSignInAttempt, KeepAccount);
    }

    protected override void DoResume()
    {
        base.DoResume();
        LiveData.RefreshTimes();
        Updater.Register(LiveData);
        EndWith(() => Updater.Unregister(LiveData));
        Listen(LiveData.OnStateChanged, OnLiveDataChanged.Invoke);
        Listen(rootCSO?.PrejoinHidden, TriggerMetaChanged);
        Listen(world?.ContentReferencing.CurrencyCash?.OnAmountChanged, OnCashChanged);
    }

    /// <summary>The server knows the player's part in it by the account.</summary>
    private void KeepAccount(SignInAttempt attempt)
    {
        bool isIn = LiveData is { IsAvailable: true, HasJoined: true, HasClaimed: false };
        if (HasPendingClaim || isIn && LiveData.HasEnded)
            attempt.Blockers.Add(new SignInAttemptBlocker(string.Format(T._("Contest/Take your prizes of X first"), DisplayName)));
        else if (isIn) attempt.Losses.Add(string.Format(T._("Event/X stays behind"), DisplayName));
    }

    private void Log(string message) => Logger.Log<WorldGameEvent>("Event {0}: {1}", Name, message);

    private void LogError(string message) => Logger.Error<WorldGameEvent>("Event {0}: {1}", Name, message);
}
