using Engine;

namespace KZRA.Core.Poolings;

/// <summary>Names a pool, so that one template can have several.</summary>
public interface IPoolIdProvider
{
    object? GetPoolId();
}

/// <summary>Names a pool by a text.</summary>
public sealed class MonoPoolIdProvider_String : SceneComponent, IPoolIdProvider
{
    public string poolId = "";

    public object? GetPoolId() => poolId;
}
