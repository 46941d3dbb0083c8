using Engine;

namespace Brackwen.OrderFeature;

/// <summary>What a customer wants and what they pay for it.</summary>
[DeclaredOnly]
public partial class Order
{
    /// <summary>How large an order is. Saves hold the numbers.</summary>
    [SerializationMigrated(0, "Order+QuantityType")]
    public enum QuantityType { Few = 1, Average = 8, Plenty = 32, Unused = 1048576 }

    /// <summary>How much an order pays for a piece. Saves hold the numbers.</summary>
    [SerializationMigrated(0, "Order+QualityType")]
    public enum QualityType { Bad = 1, Average = 8, Good = 32, Unused = 1048576 }
}
