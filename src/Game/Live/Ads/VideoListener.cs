namespace Varrow;

/// <summary>Knows whether the player can have a reward for a video, so that no button offers one in vain.</summary>
public sealed class VideoListener : ADataProvider
{
    public bool Available { get; private set; }

    protected override void OnEnabled()
    {
        EventDispatcher.Instance.AddListener(EventType.RewardedAvailabilityChanged, OnAdsChanged);
        Refresh();
    }

    protected override void OnDisabled() => EventDispatcher.Instance.RemoveListener(EventType.RewardedAvailabilityChanged, OnAdsChanged);

    private void OnAdsChanged(EventType type, object? data) => Refresh();

    private void Refresh()
    {
        if (Available == Mediation.IsRewardedAvailable) return;
        Available = !Available;
        TriggerChanged(-1);
    }
}
