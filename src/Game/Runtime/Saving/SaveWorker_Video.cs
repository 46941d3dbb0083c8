using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves when the player has watched a video or paid with a ticket instead.</summary>
public sealed class SaveWorker_Video() : ASaveWorker(SaveRequestSource.Video)
{
    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        GameServices.BroadcastService.Register<TicketSpendBroadcastData>(OnTicketSpent);
        if (Mediation.Client is not { } client) return;
        client.OnRewardedAdReceivedRewardEvent += OnRewardReceived;
        client.OnRewardedAdDismissedEvent += OnDismissed;
    }

    protected override void DoStop()
    {
        base.DoStop();
        GameServices.BroadcastService.Unregister<TicketSpendBroadcastData>(OnTicketSpent);
        if (Mediation.Client is not { } client) return;
        client.OnRewardedAdReceivedRewardEvent -= OnRewardReceived;
        client.OnRewardedAdDismissedEvent -= OnDismissed;
    }

    private void OnTicketSpent(TicketSpendBroadcastData data) => SaveSoon();

    private void OnRewardReceived(string place, string reward, string amount) => SaveSoon();

    private void OnDismissed(string place) => SaveSoon();
}
