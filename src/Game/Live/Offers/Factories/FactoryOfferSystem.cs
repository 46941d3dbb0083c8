using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;

/// <summary>One offer at a time for the player's factory. It opens by itself once; whoever closes it finds it in the shop.</summary>
public sealed class FactoryOfferSystem : ComposedSO
{
    private const float CheckInterval = 1;

    /// <summary>Each factory has few offers; one that was declined can lead back to another.</summary>
    private const int LongestChain = 10;

    public List<FactoryOffer> offers = [];

    /// <summary>In seconds.</summary>
    public double purchaseCooldownDuration = 7200;

    /// <summary>Players of its first variant are offered nothing new.</summary>
    public SplitTest? splitTest;

    /// <summary>When the next offer may come: the player is left alone for a while after a purchase.</summary>
    [field: SavedMoment("NextOfferCooldownUntilTime")] public double NextOfferCooldownUntilTime { get; internal set; }

    public FactoryOffer? ActiveOffer => offers.Find(static offer => offer.IsOffered);

    /// <summary>For developers: as if the player had never seen any.</summary>
    public void Test_ResetAll()
    {
        NextOfferCooldownUntilTime = 0;
        foreach (FactoryOffer offer in offers) offer.ResetStateToNone();
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (FactoryOffer offer in offers)
        {
            Listen(offer.OnOfferChanged, () => WithdrawIfOver(offer));
            Listen(offer.TargetProduct.OnPurchased, Pause);
        }
        Listen(World.OnPrestiged, OnPrestiged);
        Listen(Updater.Every(CheckInterval), Check);
        if (ActiveOffer is { HasSentShowAnalytics: false } unseen) Suggest(unseen);
    }

    private static void Suggest(FactoryOffer offer) => offer.QueuePopup();

    private static void WithdrawIfOver(FactoryOffer offer)
    {
        if (!offer.IsOffered) PopupQueuer.Instance.Remove(entry => entry.data == offer);
    }

    private void Pause() => NextOfferCooldownUntilTime = GameplayStatics.CurrentTime + purchaseCooldownDuration;

    /// <summary>Begins the offers of the new factory.</summary>
    private void OnPrestiged()
    {
        if (ActiveOffer is { } old && old.PrestigeIndex != World.PrestigeIndex) old.DeclineOffer();
        NextOfferCooldownUntilTime = 0;
        Check();
    }

    private void Check()
    {
        ActiveOffer?.CheckTime();
        if (splitTest is { ActiveVariantIndex: 0 }) return;
        if (ActiveOffer != null || GameplayStatics.CurrentTime < NextOfferCooldownUntilTime || FindNext() is not { } next) return;
        next.ActivateOffer();
        Suggest(next);
    }

    /// <returns>The first one that the player has not decided on.</returns>
    private FactoryOffer? FindNext()
    {
        FactoryOffer? offer = Find(FactoryOfferType.Buyer_2);
        for (int i = 1; i < LongestChain && offer is { IsDecided: true }; i++)
        {
            offer = (offer.Type, offer.State) switch
            {
                (FactoryOfferType.Buyer_2 or FactoryOfferType.NonBuyer_1, FactoryOffer.States.Purchased) => Find(FactoryOfferType.Final_3),
                (FactoryOfferType.Buyer_2 or FactoryOfferType.Final_3, FactoryOffer.States.Declined) => Find(FactoryOfferType.NonBuyer_1),
                _ => null,
            };
        }
        return offer is { IsDecided: true } ? null : offer;
    }

    private FactoryOffer? Find(FactoryOfferType type) => offers.Find(offer => offer.PrestigeIndex == World.PrestigeIndex && offer.Type == type);
}
