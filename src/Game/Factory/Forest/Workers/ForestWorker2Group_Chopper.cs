using Engine;
using OstrelExtra.Idle;
using Varrow.Idle;

namespace Brackwen.ForestWorkerFeature;

/// <summary>Workers who fell trees. The damage that they do is what the player buys; their speed comes with it.</summary>
public sealed class ForestWorker2Group_Chopper : ForestWorker2Group
{
    [Needed] public CommonUpgradable chopSpeedUpgrade = null!;
    [Needed] public CommonUpgradable chopDamageUpgrade = null!;

    /// <summary>Seconds for one blow at first, and in the animation.</summary>
    public float baseChopDuration = 1, animationChopDuration = 1;

    /// <summary>How much more gold felling pays. The parameters make one factor of its two numbers.</summary>
    public IncrementNumber chopGoldMult = new();

    [Needed] public ForestWorker2Parameters_Chopper parameters = null!;

    public override string Key => "ChopperGroupData";

    public override string ProductName => "Logs";

    public override ForestWorker2Parameters Parameters => parameters;

    public override IParameter ProductivityParameter => parameters.InversedSpeed;

    public override CommonUpgradable MainUpgrade => chopDamageUpgrade;

    public override IReadOnlyList<CommonUpgradable> Upgradables => [.. base.Upgradables, chopSpeedUpgrade];

    public IParameter ChopSpeedParameter => chopSpeedUpgrade.Parameters!.FinalValue;

    public double ChopSpeed => ChopSpeedParameter.Value;

    public IParameter ChopDamageParameter => chopDamageUpgrade.Parameters!.FinalValue;

    /// <summary>What one blow takes from a tree.</summary>
    public double ChopDamage => ChopDamageParameter.Value;

    /// <summary>The pay for a tree of the kind that is planted in the first forest.</summary>
    public override double TreePay =>
        (World.OutdoorManager?.ForestGroupData?.ForestDatas[0].SelectedTreeKind?.Props.ChopGoldProp?.Value ?? 0) * ChopGoldMult;

    public double ChopGoldMult => parameters.ChopGoldMultiplier.Value;

    /// <summary>How fast the animation plays.</summary>
    public double ChopSpeedMult => animationChopDuration / baseChopDuration * ChopSpeed;

    protected override void SetupParameters()
    {
        base.SetupParameters();
        parameters.ChopGold_A.Value = chopGoldMult.a;
        parameters.ChopGold_B.Value = chopGoldMult.b;
    }

    protected override void HireCountUpgrade_OnUpgraded(Upgradable upgradable) =>
        UniversalActionManager.BroadcastUniversal(HireChopperAction.GetReusable_Chopper(World));

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(chopDamageUpgrade.OnChanged, OnChopDamageChanged);
        Listen(World.OnAfterPrestige, EnsureChopper);
    }

    private void OnChopDamageChanged(Upgradable damage)
    {
        if (chopSpeedUpgrade.CurrentLevel > damage.CurrentLevel) chopSpeedUpgrade.ResetLevel();
        chopSpeedUpgrade.BulkUpgrades(damage.CurrentLevel - chopSpeedUpgrade.CurrentLevel);
    }

    /// <summary>Without anybody who fells trees a new factory would never begin.</summary>
    private void EnsureChopper()
    {
        if (hireCountUpgrade.CurrentLevel < 1) hireCountUpgrade.Upgrade();
    }
}

public sealed class ForestWorker2Parameters_Chopper : ForestWorker2Parameters
{
    public ForestWorker2Parameters_Chopper()
    {
        ChopGold_A = Number("ChopGold_A");
        ChopGold_B = Number("ChopGold_B");
        ChopGoldMultiplier = Product("ChopGoldMultiplier");
        InversedSpeed = Product("InversedSpeed");
    }

    public IParameter ChopGold_A { get; }

    public IParameter ChopGold_B { get; }

    public IParameter ChopGoldMultiplier { get; }

    public IParameter InversedSpeed { get; }
}
