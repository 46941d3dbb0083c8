/*
 * Hands a remotely set duration in seconds to the first fixed-duration timer behavior of the
 * offer; without a value under the key nothing is changed.
 */
using Engine;
using GenericOffers;

/// <summary>Lets the makers say for how long new players are offered something.</summary>
public sealed class StarterPackV3RemoteConfigSystem : OfferRemoteConfigSystem
{
    public string remoteConfigKey = "starter_pack_v3";
    [Needed] public GenericOffer offer = null!;

    protected override void Apply(MeridelSDKRemoteConfig config)
    {
        if (config.GetValue(remoteConfigKey, out object? value)) Attempt(remoteConfigKey, () => TryApplyRemoteConfig(new(value)));
    }

    private void TryApplyRemoteConfig(MeridelSDKRemoteConfigReader reader)
    {
        // A missing, zero or negative duration is only logged and leaves the timer as it was.
        if (reader.TryGetValue("duration", out double seconds) && seconds > 0)
            offer.Behaviors.OfType<GenericOfferBehavior_TimerFixedDuration>().FirstOrDefault()?.SetOverridingConfig(seconds);
        else
            Logger.Error<StarterPackV3RemoteConfigSystem>("Failed to apply remote config for {0}. The config is invalid.", remoteConfigKey);
    }
}
