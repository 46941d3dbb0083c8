using Engine;

namespace Selvane.Sdk;

/// <summary>What the makers have agreed on with the publisher.</summary>
public sealed class SelvaneSDKSettings : AuthoredAsset
{
    /// <summary>The publisher knows the game by it.</summary>
    public string ApplicationSecretProd = "";

    /// <summary>How many events are sent at once, at most.</summary>
    public int EventQueueSize = 100;

    public static SelvaneSDKSettings Instance => Assets.Find<SelvaneSDKSettings>("publisher-settings") ?? new();
}
