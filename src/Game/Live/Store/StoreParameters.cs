using Engine;
using Varrow.Idle;

/// <summary>What bought products change for good.</summary>
[DeclaredOnly]
public sealed class StoreParameters : Parameters
{
    public IParameter? OfflinePlus => null;

    public IParameter? GoldMultiplier => null;

    public void Activate(string productId) { }
}
