using Brackwen.Updating;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves when the player has watched a video or paid with a ticket instead: a crash must not take the reward back.</summary>
public sealed class SaveWorker_Video : AssetContentSaveless, IUpdatable
{
    // Advertisers call at any time; the save waits for the next update.
    private bool _rved;

    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed)
    {
        if (!_rved) return;
        _rved = false;
        GameServices.SaveLoadService.RequestSave(SaveRequestSource.Video);
    }

    protected override void DoReset()
    {
        base.DoReset();
        _rved = false;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        GameServices.BroadcastService.Register<TicketSpendBroadcastData>(OnTicketSpent);
        if (Mediation.Client is not { } client) return;
        client.OnRewardedAdReceivedRewardEvent += OnRewardReceived;
        client.OnRewardedAdDismissedEvent += OnDismissed;
    }

    protected override void DoResume()
    {
        base.DoResume();
        GameServices.UpdateService.Register(UpdatePhase.Normal, this);
    }

    protected override void DoPause()
    {
        base.DoPause();
        GameServices.UpdateService.Unregister(UpdatePhase.Normal, this);
    }

    protected override void DoStop()
    {
        base.DoStop();
        GameServices.BroadcastService.Unregister<TicketSpendBroadcastData>(OnTicketSpent);
        if (Mediation.Client is not { } client) return;
        client.OnRewardedAdReceivedRewardEvent -= OnRewardReceived;
        client.OnRewardedAdDismissedEvent -= OnDismissed;
    }

    private void OnTicketSpent(TicketSpendBroadcastData data) => _rved = true;

    private void OnRewardReceived(string place, string reward, string amount) => _rved = true;

    private void OnDismissed(string place) => _rved = true;
}
