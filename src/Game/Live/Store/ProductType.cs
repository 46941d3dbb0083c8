/// <summary>How the platform's store sells something.</summary>
public enum ProductType
{
    Consumable = 0,
    /// <summary>Bought once, for good.</summary>
    NonConsumable = 1,
    Subscription = 2,
}
