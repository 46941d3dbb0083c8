using GameFrameworkV1;
using OstrelExtra;

namespace GameEvent_2024;

/// <summary>
/// Opens the poster of a live event that the player has not joined: twice at most, never on its last day, and not soon after they have closed it.
/// </summary>
public sealed class GameEventNoticeManager : AssetContent
{
    private const float CheckInterval = 5;
    private const double LastDay = 86_400;
    private const int MostNotices = 2;

    /// <summary>Seconds between two posters.</summary>
    public double cooldownDuration = 4 * 3600;

    [SavedMoment("CooldownUntilTime")] private double _quietUntil;

    private PopupQueuer.Entry? _queued;

    private bool IsDue =>
        GameEventManager.IsOpen
        && WorldGameEvent.Main is { LiveData: { IsAvailable: true, HasStarted: true, HasJoined: false, RemainingTime: > LastDay } } running
        && running.NoticedCount < MostNotices && running.IsNotPrejoinAndHidden() && GameplayStatics.CurrentTime >= _quietUntil;

    /// <summary>The poster waits until the player is free, but not longer than it makes sense.</summary>
    public void TryNoticeIfNotJoined()
    {
        bool isWaiting = _queued != null && PopupQueuer.Instance.Queueds.Contains(_queued);
        if (IsDue == isWaiting) return;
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

    private void OnPopupDismissed(PopupDismissedAction dismissed)
    {
        // Who closes it before the start has only heard of the event: the invitation comes with the start.
        if (dismissed.Popup is EventPopup_2024 && WorldGameEvent.Main is { LiveData.HasStarted: true })
            _quietUntil = GameplayStatics.CurrentTime + cooldownDuration;
    }
}
