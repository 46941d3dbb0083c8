using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen.PrestigeFeature;

/// <summary>One step of a world's ladder of factory levels.</summary>
public sealed class Prestige : AssetContent
{
    /// <summary>Its place on the ladder, from 0.</summary>
    public int index;

    /// <summary>Multiplies what the factory earns, on this level and all above.</summary>
    public double multiplier = 1;

    public PrestigeVisualConfig? prestigeVisualConfig;

    /// <summary>The player takes it once after reaching the level.</summary>
    public RewardBundleCSO? rewardBundle;

    private const string Analytics = "prestige";

    public int Index => index;

    public double Multiplier => multiplier;

    public PrestigeVisualConfig? PrestigeVisualConfig => prestigeVisualConfig;

    public RewardBundleCSO? RewardBundle => rewardBundle;

    public bool IsRewarded { get; set; }

    /// <summary>0 if the level costs none of the currency.</summary>
    [DeclaredOnly]
    public double GetCost(Currency currency) => 0;

    /// <summary>The world rises to this level if the player can pay for it.</summary>
    [DeclaredOnly]
    public void SpendToPrestige() { }

    /// <summary>Only the first time.</summary>
    public void ClaimReward()
    {
        if (IsRewarded) return;
        IsRewarded = true;
        using RewardContextual.RewardContextScope scope = new(Analytics);
        rewardBundle.OrNull()?.GiveRewardsToSelectedWorld();
    }

    protected override void DoRedataReset()
    {
        base.DoRedataReset();
        IsRewarded = false;
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(nameof(IsRewarded), IsRewarded, false);

    protected override void DoLoad(PersistentData data) => IsRewarded = data.Get<bool>(nameof(IsRewarded));
}
