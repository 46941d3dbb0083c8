using Engine;
using GameFrameworkV1;

namespace Brackwen.OrderFeature;

/// <summary>Both kinds of order manager, of which a world uses one.</summary>
[DeclaredOnly]
public sealed class OrderSystem : AssetContentSaveless
{
    public IOrderManager? GetActiveOrderManager() => null;
}
