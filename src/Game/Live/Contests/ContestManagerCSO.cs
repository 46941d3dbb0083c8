using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Pellmark.Variant;
using Varrow;
using Varrow.Authentication;
using Varrow.Server;

namespace GenericEvent;

/// <summary>
/// A contest that is held again and again while the factory goes on: rewards of one kind are its points, and points win prizes. The server says
/// when. One that is over stays until the player has taken what they won; then comes the next. As a flag it says whether the player takes part in one
/// that runs.
/// </summary>
/// <param name="contestName">In reports.</param>
/// <param name="pointType">What counts.</param>
public abstract class ContestManagerCSO(string contestName, RewardType pointType) : BoolCSO
{
    /// <summary>Seconds after which the game asks again: whoever did not answer, and whoever knew of no contest.</summary>
    private const double RetryTime = 10, NewsTime = 600;

    /// <summary>Contests are offered only to players who meet this condition.</summary>
    public AConditionCSO? available;

    /// <summary>Shows it while it runs.</summary>
    [Needed] public NamedType<Popup> popup = null!;

    /// <summary>How the contest's ranking looks.</summary>
    public VariantConfig? look;

    [Authored, LocaleKey] private string displayName = "", tooltip = "";

    [Reset] private readonly Dictionary<string, ContestInstance> _instances = [];
    [Reset] private ContestInstance? _current, _announced;
    [Reset] private bool _isAsking, _wasRunning;
    [Reset] private double _asksAgainAt;

    public CallbackList<ContestManagerCSO> OnScoreChanged { get; set; } = new();

    public string ContestName => contestName;

    public string DisplayName => T._(displayName);

    /// <summary>The one whose prizes wait, else the one that runs. Null while there is none.</summary>
    public virtual ContestInstance? CurrentInstance => _current;

    /// <summary>The number of contests whose prizes the player has taken.</summary>
    [field: Saved("CompletedEventCount")] public int CompletedEventCount { get; private set; }

    /// <summary>What is missing as long as the player may not be among the others.</summary>
    public string WhatOpensIt => T._(tooltip);

    /// <summary>The last one that ended here. The server may go on naming it for a while.</summary>
    [field: Saved("LastEndedEventID")] protected string LastEndedEventID { get; private set; } = "";

    public override bool Value => _current is { CanJoin: true };

    /// <summary>Asks the server for a contest now, whatever the player has reached.</summary>
    public void TryFetchEventInstance()
    {
        _asksAgainAt = 0;
        AskForEvent();
    }

    /// <summary>Takes in a contest of which the server has told.</summary>
    internal void Hold(GEventWithLeaderboard told)
    {
        if (!_instances.TryGetValue(told.ID, out ContestInstance? instance)) _instances[told.ID] = instance = CreateInstance(told.ID);
        instance.Event = told;
        ChooseCurrentInstance();
    }

    /// <param name="isCounted">The player had a part in it.</param>
    internal void OnCompletelyEnded(ContestInstance ended, bool isCounted)
    {
        _instances.Remove(ended.EventID);
        PopupQueuer.Instance.Remove(entry => entry.data == ended);
        (LastEndedEventID, _asksAgainAt) = (ended.EventID, 0);
        if (isCounted)
        {
            CompletedEventCount++;
            ReportEnd();
        }
        ChooseCurrentInstance();
    }

    /// <summary>Forgets all that was held. Whatever the server still knows comes back.</summary>
    protected void ResetModule()
    {
        _instances.Clear();
        (CompletedEventCount, LastEndedEventID, _asksAgainAt) = (0, "", 0);
        ChooseCurrentInstance();
    }

    protected abstract ContestInstance CreateInstance(string eventID);

    protected virtual GEventWithLeaderboard CreateEvent(IReadOnlyDictionary<string, object?> data) => new(data);

    /// <summary>Asks for the one that runs or comes next.</summary>
    protected abstract void GetCurrentEvent(Action<GEventResponseData> onCompleted);

    protected abstract void GetEventByID(string eventID, Action<GEventResponseData> onCompleted);

    protected virtual void OnPointsCounted(double amount) { }

    /// <summary>Called for points that came while no contest was running to count them.</summary>
    protected virtual void OnPointsLost(double amount) { }

    protected virtual void ReportEnd() { }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(Client.OnChangeProviderSignInAttempt, KeepAccount);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(UniversalActionManager.News<RewardGivenAction>(), OnRewardGiven);
        Listen(Updater.Every(1), Look);
    }

    private void OnRewardGiven(RewardGivenAction given)
    {
        if (given.RewardType != pointType) return;
        if (CurrentInstance?.TryAddScore(given.ActionValue, given.GivenReward?.givingData.Source) == true) OnPointsCounted(given.ActionValue);
        else OnPointsLost(given.ActionValue);
    }

    private void Look()
    {
        if (GameplayStatics.IsSwitchingAccount) return;
        ChooseCurrentInstance();
        if (!Client.CanGEventAndGLeaderboard) return;
        _current?.Update();
        if (_current is { Event.HasEnded: true, LeaderboardWorker.IsSettled: true }) AnnounceEnd(_current);
        else if (_current == null && available is not { Meets: false }) AskForEvent();
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        if (!Client.IsDataNewlyCloned || Client.Auth is not { PreviousUserId: { } former, UserId: { } user }) return;
        foreach (ContestInstance instance in _instances.Values) instance.SetLastVerifyScoreUserId(former, user);
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PersistentDataHelper.SaveIDedList(data, "Instances", _instances.Values);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        PersistentDataHelper.LoadIDedList(data, "Instances", (id, record) =>
        {
            _instances[id] = CreateInstance(id);
            _instances[id].LoadPersistentData(record);
        });
    }

    private void ChooseCurrentInstance()
    {
        ContestInstance? next = _instances.Values.FirstOrDefault(static instance => instance.Event is { HasEnded: true })
            ?? _instances.Values.FirstOrDefault(static instance => instance.Event is { IsInTime: true });
        bool isOther = next != _current;
        _current = next;
        if (!isOther && Value == _wasRunning) return;
        _wasRunning = Value;
        InvokeValueChanged();
    }

    /// <summary>Asks for one of the contests that the player was in or, once all of those are known, for a new one.</summary>
    private void AskForEvent()
    {
        if (_isAsking || FrameTime.Seconds < _asksAgainAt) return;
        ContestInstance? known = _instances.Values.FirstOrDefault(static instance => instance is { Event: null, IsForgotten: false });
        // One that is still to come
        if (known == null && _instances.Values.Any(static instance => instance.Event != null)) return;
        _isAsking = true;
        string? user = Client.UserId;
        if (known != null) GetEventByID(known.EventID, OnAnswer);
        else GetCurrentEvent(OnAnswer);

        void OnAnswer(GEventResponseData answer)
        {
            // It was for somebody else.
            if (user != Client.UserId) return;
            _isAsking = false;
            if (answer.IsSuccess && CreateEvent(answer.Event ?? []) is { IsValid: true } told && told.ID != LastEndedEventID) Hold(told);
            else if (!answer.IsSuccess && answer.ErrorCode != ErrorCode.ErrorEventNotExisted) _asksAgainAt = FrameTime.Seconds + RetryTime;
            else if (known != null) known.IsForgotten = true;
            else _asksAgainAt = FrameTime.Seconds + NewsTime;
        }
    }

    /// <summary>Queues the popup about the end of a contest once in a visit, and again if it was dropped unseen.</summary>
    private void AnnounceEnd(ContestInstance ended)
    {
        if (ended == _announced) return;
        _announced = ended;
        PopupQueuer.Instance.Queue(new PopupQueuer.Entry(typeof(ContestEndPopup)) { data = ended, onCleared = () => _announced = null });
    }

    /// <summary>Prizes that wait would stay behind.</summary>
    private void KeepAccount(SignInAttempt attempt)
    {
        if (_current is { Event.HasEnded: true })
            attempt.Blockers.Add(new SignInAttemptBlocker(string.Format(T._("Contest/Take your prizes of X first"), DisplayName)));
    }
}
