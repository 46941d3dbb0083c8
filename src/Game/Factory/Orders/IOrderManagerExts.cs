using Engine;

namespace Brackwen.OrderFeature;

[DeclaredOnly]
public static class IOrderManagerExts
{
    /// <summary>Some order is for a customer, and the player took it.</summary>
    public static bool HasCustomerOrder(this IOrderManager manager) => false;
}
