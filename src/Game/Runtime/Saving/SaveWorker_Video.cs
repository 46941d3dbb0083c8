using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves when the player has watched a video or paid with a ticket instead.</summary>
public sealed class SaveWorker_Video() : ASaveWorker(SaveRequestSource.Video)
{
    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(GameServices.BroadcastService.News<TicketSpendBroadcastData>(), SaveSoon);
        if (Mediation.Client is not { } client) return;
        Listen(client.OnRewardedAdReceivedRewardEvent, SaveSoon);
        Listen(client.OnRewardedAdDismissedEvent, SaveSoon);
    }
}
