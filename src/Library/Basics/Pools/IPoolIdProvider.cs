namespace KZRA.Core.Poolings;

/// <summary>Names a pool, so that one template can have several.</summary>
public interface IPoolIdProvider
{
    object? GetPoolId();
}
