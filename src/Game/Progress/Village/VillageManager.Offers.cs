using Engine;
using Varrow;

// What is offered to players who come to the village.
public sealed partial class VillageManager
{
    [Authored] private ProductOffer? offerToNotice;

    /// <summary>The shortest time between two popups, in seconds.</summary>
    public float offerNoticeInterval = 43_200;

    public ProductOffer? OfferToNotice { get => offerToNotice; set => offerToNotice = value; }

    [field: SavedMoment("LastOfferNoticeTime")] public double LastOfferNoticeTime { get; private set; }

    public bool ShouldNoticeOffer => OfferToNotice is { CurrentState: ProductOffer.State.Activated }
        && GameplayStatics.CurrentTime - LastOfferNoticeTime >= offerNoticeInterval;

    /// <summary>Notes that the player sees the offer now.</summary>
    public void UpdateLastOfferNoticeTime() => LastOfferNoticeTime = GameplayStatics.CurrentTime;
}
