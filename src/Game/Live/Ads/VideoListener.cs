namespace Varrow;

/// <summary>Knows whether the player can have a reward for a video, so that no button offers one in vain.</summary>
public sealed class VideoListener : ADataProvider
{
    public Mediation.RewardType reward;

    public bool Available { get; private set; }

    /// <summary>The player has used up today's videos for this reward.</summary>
    public bool IsOver { get; private set; }

    protected override void OnEnabled()
    {
        this.Listen(EventDispatcher.News(EventType.RewardedAvailabilityChanged), Refresh);
        Refresh();
    }

    private void Refresh()
    {
        bool isOver = Mediation.IsOverToday(reward), isAvailable = Mediation.IsRewardedAvailable && !isOver;
        if ((isOver, isAvailable) == (IsOver, Available)) return;
        (IsOver, Available) = (isOver, isAvailable);
        TriggerChanged(-1);
    }
}
