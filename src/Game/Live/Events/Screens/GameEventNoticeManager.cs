using GameFrameworkV1;
using OstrelExtra;

namespace GameEvent_2024;

/// <summary>
/// Opens the poster of a live event that the player has not joined: twice at most, never on its last day, and not soon after they have closed it.
/// For the first events a lesson can take its place.
/// </summary>
public sealed class GameEventNoticeManager : AssetContent
{
    private const float CheckInterval = 5;
    private const double LastDay = 86_400;
    private const int MostNotices = 2;

    /// <summary>Seconds between two posters.</summary>
    public double cooldownDuration = 4 * 3600;

    /// <summary>Authored: speaks of the first events that a player meets. Who has followed it, and still does not take part, gets the poster.</summary>
    public TutorialStep? tutorial;

    /// <summary>Authored: for how many events the lesson does so.</summary>
    public int firstEvents = 2;

    [SavedMoment("CooldownUntilTime")] private double _quietUntil;

    /// <summary>The last run of an event that the player has met.</summary>
    [Saved("_currentEvent")] private string _currentEvent = "";

    private PopupQueuer.Entry? _queued;

    /// <summary>How many live events the player has met.</summary>
    [field: Saved("EncounteredLTEsCount")] public int EncounteredLTEsCount { get; private set; }

    public bool IsUnderFirstXLTEs => EncounteredLTEsCount <= firstEvents;

    /// <summary>The event in which the player can still take part, now or soon.</summary>
    private static WorldGameEvent? Open =>
        WorldGameEvent.Main is { LiveData: { IsAvailable: true, HasJoined: false, HasEnded: false } } open ? open : null;

    private bool IsDue =>
        GameEventManager.IsOpen
        && WorldGameEvent.Main is { LiveData: { IsAvailable: true, HasStarted: true, HasJoined: false, RemainingTime: > LastDay } } running
        && running.NoticedCount < MostNotices && running.IsNotPrejoinAndHidden() && GameplayStatics.CurrentTime >= _quietUntil;

    /// <summary>The poster waits until the player is free, but not longer than it makes sense.</summary>
    public void TryNoticeIfNotJoined()
    {
        TryUpdateCurrentEvent();
        bool isWaiting = _queued != null && PopupQueuer.Instance.Queueds.Contains(_queued);
        bool isTaught = tutorial is { IsCompleted: false } && IsUnderFirstXLTEs;
        if (isTaught) TryTeach(tutorial!);
        if ((IsDue && !isTaught) == isWaiting) return;
        if (isWaiting)
        {
            PopupQueuer.Instance.Remove(entry => entry == _queued);
            return;
        }
        WorldGameEvent noticed = WorldGameEvent.Main!;
        _queued = new(typeof(EventPopup_2024)) { data = noticed.RootCSO, wantsSomething = true, beforeBeginShow = noticed.OnNoticed };
        PopupQueuer.Instance.Queue(_queued);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Updater.Every(CheckInterval), TryNoticeIfNotJoined);
        Listen(UniversalActionManager.News<PopupDismissedAction>(), OnPopupDismissed);
    }

    /// <summary>Counts an event that the player meets for the first time. The lesson begins anew with it.</summary>
    private void TryUpdateCurrentEvent()
    {
        if (Open is not { IsServerEvent: true } met || met.ServerEventID == _currentEvent) return;
        // Players may have taken part before anybody counted.
        if (EncounteredLTEsCount == 0) EncounteredLTEsCount = GameEventManager.Instance!.WorldGameEvents.Sum(static known => known.JoinCount);
        (_currentEvent, EncounteredLTEsCount) = (met.ServerEventID, EncounteredLTEsCount + 1);
        tutorial?.ManualResetStep();
    }

    private void TryTeach(TutorialStep lesson)
    {
        if (lesson.IsShowing)
        {
            if (Open == null) lesson.TryHide();
            return;
        }
        if (!IsDue || !PopupQueuer.IsPlayerFree) return;
        lesson.TryShowManually();
        if (!lesson.IsShowing) return;
        WorldGameEvent.Main!.OnNoticed();
        _quietUntil = GameplayStatics.CurrentTime + cooldownDuration;
    }

    private void OnPopupDismissed(PopupDismissedAction dismissed)
    {
        // Who closes it before the start has only heard of the event: the invitation comes with the start.
        if (dismissed.Popup is EventPopup_2024 && WorldGameEvent.Main is { LiveData.HasStarted: true })
            _quietUntil = GameplayStatics.CurrentTime + cooldownDuration;
    }
}
