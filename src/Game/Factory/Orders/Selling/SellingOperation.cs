using GameFrameworkV1;

namespace Brackwen.SellingFeature;

/// <summary>Brings finished goods to the customers.</summary>
public sealed class SellingOperation : AssetContentSaveless
{
    public AssetContent? orderHandler;

    public ISellingOrderHandler? OrderHandler => orderHandler as ISellingOrderHandler;
}
