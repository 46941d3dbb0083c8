using Engine;
using GameFrameworkV1;
using Varrow;

/// <summary>The season passes.</summary>
[DeclaredOnly]
public sealed class NewpassMainManager : AssetContent
{
    /// <summary>Null before the game is up.</summary>
    public static NewpassMainManager? Instance => null;

    public void HandlePremiumPurchased(Inventory.Product product) { }

    public void HandlePassPointPurchased(Inventory.Product product, int points) { }
}
