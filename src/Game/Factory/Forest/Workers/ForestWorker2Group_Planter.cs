/*
 * Holds the figures and upgrades of the workers who plant. SetupParameters writes the content
 * number plantDuration into PlantTimeBase, and PlantTime is a product that starts from it, so
 * further factors can change the time without touching the field. PlantTime and PlantGold read
 * their parameter at each call, so whoever asks gets the present value.
 */
using Engine;
using Varrow.Idle;

namespace Brackwen.ForestWorkerFeature;

/// <summary>Workers who plant a new tree wherever one was felled.</summary>
public sealed class ForestWorker2Group_Planter : ForestWorker2Group
{
    /// <summary>Seconds for one tree at first.</summary>
    public float plantDuration = 10;

    [Needed] public CommonUpgradable plantGoldUpgrade = null!;
    [Needed] public ForestWorker2Parameters_Planter parameters = null!;

    public override string Key => "PlanterGroupData";

    public override string ProductName => "Trees";

    public override ForestWorker2Parameters Parameters => parameters;

    public override CommonUpgradable MainUpgrade => plantGoldUpgrade;

    public IParameter PlantTimeParameter => parameters.PlantTime;

    /// <summary>Seconds for one tree.</summary>
    public double PlantTime => PlantTimeParameter.Value;

    public IParameter PlantGoldParameter => parameters.PlantGold;

    public double PlantGold => PlantGoldParameter.Value;

    public override double TreePay => PlantGold;

    protected override void SetupParameters()
    {
        // The base goes first: it sets the parameters up and gives them their prefix before a
        // value is written.
        base.SetupParameters();
        parameters.PlantTimeBase.Value = plantDuration;
    }

    protected override void HireCountUpgrade_OnUpgraded(Upgradable upgradable) =>
        UniversalActionManager.BroadcastUniversal(HirePlanterAction.GetReusable_Planter(World));
}

public sealed class ForestWorker2Parameters_Planter : ForestWorker2Parameters
{
    public ForestWorker2Parameters_Planter()
    {
        PlantTimeBase = Number("PlantTimeBase");
        PlantTime = Product("PlantTime", PlantTimeBase);
        // Unlike PlantTime, this product gets no factor here, so its value depends on what is
        // connected to it elsewhere.
        PlantGold = Product("PlantGold");
    }

    public IParameter PlantTimeBase { get; }

    public IParameter PlantTime { get; }

    public IParameter PlantGold { get; }
}
