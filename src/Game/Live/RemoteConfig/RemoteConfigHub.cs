using Engine;

namespace RemoteConfig;

/// <summary>Starts all that the makers can change from afar.</summary>
[DeclaredOnly]
public sealed class RemoteConfigHub : AuthoredAsset
{
    public void Init(Action? onComplete) { }
}
