using Engine;
using OstrelExtra.Composition;

namespace PowerUp_2024;

/// <summary>What a purchase in the store brings.</summary>
public sealed class PowerUpIAPCSO : ComposedSO
{
    [Needed] public RewardBundleCSO rewardBundleCSO = null!;

    public RewardBundleCSO RewardBundleCSO => rewardBundleCSO;
}
