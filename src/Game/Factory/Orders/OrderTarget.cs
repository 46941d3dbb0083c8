namespace Brackwen.OrderFeature;

/// <summary>Where the goods of an order go. Saves hold the numbers.</summary>
[SerializationMigrated(0, "OrderTarget")]
public enum OrderTarget { Selling = 0, Construction = 1 }
