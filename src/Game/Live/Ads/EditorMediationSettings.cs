using Engine;

/// <summary>How the advertisements of the local network come in: real ones aren't always there, and take a while.</summary>
public sealed class EditorMediationSettings : AuthoredAsset
{
    /// <summary>How likely one comes when it is asked for; 1 is always.</summary>
    public float interstitialHit = 1;

    /// <summary>Seconds until it is there, or until it is clear that none comes.</summary>
    public float interstitialLatencyMin = 1, interstitialLatencyMax = 5;

    /// <inheritdoc cref="interstitialHit"/>
    public float rewardedHit = 1;

    /// <inheritdoc cref="interstitialLatencyMin"/>
    public float rewardedLatencyMin = 1, rewardedLatencyMax = 5;

    /// <summary>Seconds for which one stays good while nobody watches it.</summary>
    public float lifetime = 3600;

    public static EditorMediationSettings Instance => Assets.Find<EditorMediationSettings>("local-ads")!;

    /// <summary>How it goes this time.</summary>
    public (bool IsHit, float Latency) Draw(Mediation.AdType type)
    {
        (float hit, float min, float max) = type == Mediation.AdType.Rewarded
            ? (rewardedHit, rewardedLatencyMin, rewardedLatencyMax)
            : (interstitialHit, interstitialLatencyMin, interstitialLatencyMax);
        // Where nothing is left to chance, none is used up.
        return (hit >= 1 || GameRandom.Value < hit, min >= max ? min : GameRandom.Range(min, max));
    }
}
