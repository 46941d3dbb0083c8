namespace Varrow.Idle;

/// <summary>What others do for the whole village.</summary>
public sealed class VillageParameters : Parameters
{
    public VillageParameters()
    {
        IParameter one = Constant("__One__", 1), sixty = Constant("__Sixty__", 60);
        FinalCoinMultiplier = Product("FinalCoinMultiplier", Bridge("VideoCoin", 1), Sum("ManagerCoinMult", Bridge("ManagerCoinAdd"), one));
        OfflineLimitBase = Number("OfflineLimitBase");
        OfflineLimitMax = Sum("OfflineLimitMax", OfflineLimitBase,
            Product("OfflineLimitAddMinute_To_Second", Sum("OfflineLimitAddMinute"), sixty), Sum("OfflineLimitAddSecond"));
    }

    /// <summary>Seconds.</summary>
    public IParameter OfflineLimitBase { get; }

    /// <summary>Seconds away that are paid at most.</summary>
    public IParameter OfflineLimitMax { get; }

    public IParameter FinalCoinMultiplier { get; }
}

/// <summary>What others do for an island.</summary>
public sealed class IslandParameters : Parameters
{
    public IslandParameters() => CoinIncomeMult = Product("CoinIncomeMult");

    public IParameter CoinIncomeMult { get; }
}

/// <summary>What others do for a house.</summary>
public sealed class VillageBuildingParameters : UpgradableParameters
{
    public VillageBuildingParameters() => (ValueMult, SpeedMult) = (Bridge("ValueMult", 1), Bridge("SpeedMult", 1));

    public BridgeParameter ValueMult { get; }

    public BridgeParameter SpeedMult { get; }
}
