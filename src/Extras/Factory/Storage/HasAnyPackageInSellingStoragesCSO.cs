/*
 * Tells whether the world has something sellable, and refreshes when packages change in one of the
 * sellable storages that were listed when Follow ran.
 */
using Brackwen.StorageFeature;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Something lies ready for customers.</summary>
public sealed class HasAnyPackageInSellingStoragesCSO : AGameStateCSO
{
    protected override bool Calculate() => World.HasSellable();

    protected override void Follow()
    {
        foreach (IStorage2 storage in World.GetSellableStorages()) Listen(storage.OnPackagesChanged, Refresh);
    }
}
