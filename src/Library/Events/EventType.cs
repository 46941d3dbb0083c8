namespace Varrow;

/// <summary>What the whole game may want to know.</summary>
public enum EventType
{
    LanguageChanged = -5,
    None = 0,
    GdprChanged = 1,
    /// <summary>Advertisements can be asked for.</summary>
    MediationInitialized = 2,
    RewardedAvailabilityChanged = 3,
    AdsAudioStart = 4,
    AdsAudioFinish = 5,
    /// <summary>The store has opened, or failed to.</summary>
    StoreInitialized = 6,
    /// <summary>The three around a purchase bring the product's id.</summary>
    PurchaseStart = 7,
    PurchaseSuccess = 8,
    /// <summary>The purchase is over, whether it succeeded or not.</summary>
    PurchaseFinish = 9,
    IapRestoreStart = 10,
    IapRestoreFinish = 11,
    /// <summary>The game has started up.</summary>
    Bootstraped = 12,
    GoldChanged = 13,
    LevelChanged = 14,
    XpChanged = 15,
    DiamondChanged = 16,
    BizPointChanged = 17,
    ReputationChanged = 18,
    VillageCoinChanged = 19,
    CustomCurrencyChanged = 20,
}

public sealed class EventTypeComparer : IEqualityComparer<EventType>
{
    public bool Equals(EventType x, EventType y) => x == y;

    public int GetHashCode(EventType type) => (int)type;
}
