using Engine;

/// <summary>Holds the one strategy, which is there before the contents are.</summary>
public static class InterstitialAdsStatic
{
    static InterstitialAdsStatic() => RunReset.Register(static () => Strategy = new());

    public static InterstitialAdsStrategy Strategy { get; private set; } = new();
}
