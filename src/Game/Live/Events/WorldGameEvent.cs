using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Qxv.AssetManager;
using Varrow.Idle;

/// <summary>A live event with a world of its own.</summary>
[DeclaredOnly]
public sealed partial class WorldGameEvent : AssetContent, IRewardSource
{
    /// <summary>What the server calls it.</summary>
    public string id = "";

    public World? world;

    /// <summary>What views are given.</summary>
    public GameEventCSO? rootCSO;

    /// <summary>Contents of the event's world that a new event leaves alone.</summary>
    public List<AssetContent> eventResetExclusions = [];

    public EventInfo info = new();

    /// <summary>Unless the server sends others.</summary>
    public List<MilestoneRawConfig> milestoneConfigs = [];

    public ConfigGamePass gamePassConfig = new();

    public GameEventCSO? RootCSO => rootCSO;

    public string? DisplayName => null;

    public GameEventLiveData? LiveData => null;

    public bool HasValidData => false;

    /// <summary>The server's name for this run of the event; empty while there is none.</summary>
    public string ServerEventID => "";

    public bool IsServerEvent => false;

    public string LastResetServerEventID => "";

    /// <summary>Prizes that were asked for, but whose answer was lost; empty if there are none.</summary>
    public string PendingClaimID => "";

    public bool HasPendingClaim => false;

    /// <summary>Whoever has failed to get the prizes waits a moment.</summary>
    public bool IsClaimBlocked => false;

    public float ClaimBlockedTime => 0;

    /// <summary>The score: what was earned in the event's world.</summary>
    public double CashAcquired => 0;

    public bool CanUserProgress => false;

    public IReadOnlyList<MilestoneConfig> MilestoneConfigs => [];

    public int MilestoneCount => 0;

    /// <summary>The last one that was reached.</summary>
    public MilestoneConfig? PrevMile => null;

    public MilestoneConfig? CurrMile => null;

    public MilestoneConfig? NextMile => null;

    public int LastMileIndex => 0;

    /// <summary>How many milestones are reached.</summary>
    public int CurrMileIndex => 0;

    /// <summary>0 to 1.</summary>
    public float CurrMileProgress => 0;

    public bool IsAllMileReached => false;

    public int MilesReachedAnalyticed => 0;

    public bool IsUpdatingScore => false;

    /// <summary>How often the player has joined.</summary>
    public int JoinCount => 0;

    /// <summary>How often this run of the event has invited the player.</summary>
    public int NoticedCount => 0;

    public CallbackList OnMetaChanged { get; set; } = new();

    public CallbackList OnProgressChanged { get; set; } = new();

    public CallbackList OnMilestoneChanged { get; set; } = new();

    public CallbackList OnLiveDataChanged { get; set; } = new();

    public CallbackList OnJoined { get; set; } = new();

    /// <summary>The poster has opened.</summary>
    public void OnNoticed() { }

    public void UpdateScore() { }

    public bool IsNotPrejoinAndHidden() => false;

    public void TriggerMetaChanged() { }

    /// <param name="onDone">With whether the player takes part now.</param>
    /// <param name="onNetworkError">Called in its place if there was no answer.</param>
    public void TryJoin(Action<bool>? onDone, Action? onNetworkError) { }

    /// <param name="needFetch">It would help to ask the server first.</param>
    public bool CheckAllowEnter(out bool needFetch, out bool showOffline) => needFetch = showOffline = false;

    /// <summary>Makes the world ready if that has not been done for this run of the event.</summary>
    public void CheckOnEnter() { }

    /// <summary>Takes the prizes of an event that is over.</summary>
    /// <param name="onDone">With whether there were any, and with what the player got.</param>
    public void TryRedeem(Action<bool, EventRewardsResult?>? onDone, Action? onNetworkError, string? overrideServerEventID = null) { }

    public void OnTryClaimFailed() { }

    public IEnumerable<MilestoneConfig> GetMilesReached() => [];

    public enum EventType
    {
        WildWest = 0,
        Medieval = 1,
        Beach = 2,
        Winter = 3,
    }

    /// <summary>What the player sees of it.</summary>
    public sealed class EventInfo
    {
        public string displayName = "";
        public string desc = "";
        public EventType eventType;
        public Sprite? miniIcon;
        public AssetSelector? miniIconSelector;

        /// <summary>What reports call it.</summary>
        public string analyticsContext = "";

        public string DisplayName => T._(displayName);

        public string Description => T._(desc);

        public Sprite? MiniIcon => AssetSelector.UseValue(miniIconSelector, miniIcon);
    }

    /// <summary>What the milestones bring to the season pass.</summary>
    public sealed class ConfigGamePass
    {
        public List<int> milestonePassPoints = [];

        [DeclaredOnly] public bool AllowMilestonePassPoints => false;

        public int GetMilestonePassPoints(int mileIndex) => milestonePassPoints.ElementAtOrDefault(mileIndex);
    }
}
