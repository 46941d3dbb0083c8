using Engine;

/// <summary>The orders of a workshop.</summary>
[DeclaredOnly]
public sealed class ConstructionModule_Order
{
    public IReadOnlyList<ConstructionOrder> Orders => [];
}
