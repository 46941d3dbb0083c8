using Engine;
using GameFrameworkV1;

namespace Brackwen.SellingFeature;

/// <summary>Brings finished goods to the customers.</summary>
[DeclaredOnly]
public sealed class SellingOperation : AssetContentSaveless
{
    public SellingOrderHandler? OrderHandler => null;
}
