namespace Varrow.Idle;

/// <summary>What a whole factory earns. Machines, storages, upgrades and boosts contribute to it. Rates are per second.</summary>
/// <remarks>"NoRV" leaves out the boosts of rewarded videos, which do not last while the player is away.</remarks>
public sealed class FactoryParameters : Parameters
{
    public FactoryParameters()
    {
        Constant(Names.One, 1);
        Number("Prestige", 1);
        Earning = Sum("Earning");
        EarningNoRV = Sum("EarningNoRV");
        ProcessEarning = Sum("ProcessEarning");
        ProcessEarningNoRV = Sum("ProcessEarningNoRV");
        GoldMultiplier = Product("GoldMultiplier");
        GoldMultiplierNoRV = Product("GoldMultiplierNoRV");
        BizPointMultCommon = Product("BizPointMultCommon");
        AdFree = Add(new MaxEvaluator("AddFree"));

        OfflineFactor = Number("OfflineFactor");
        OfflineFormula = Product("OfflineFormula", OfflineFactor, ProcessEarningNoRV);
        OfflineDurationBase = Number("OfflineDurationBase");
        OfflineDurationMax = Sum(
            "OfflineDurationMax",
            OfflineDurationBase,
            Product("OfflineDurationAddMinute_To_Second", Sum("OfflineDurationAddMinute"), Constant("__Sixty__", 60)),
            Sum("OfflineDurationAddSecond"));

        AverageStorageLogValue = Add(new NonZeroAverageEvaluator("AverageStorageLogValue"));
        FinalAverageLogValue = Add(new FirstNonZeroEvaluator("FinalAverageLogValue"), AverageStorageLogValue);
        GainPerLogBase = Sum("GainPerLogBase");
        GainPerLog = Product("GainPerLog", FinalAverageLogValue, GainPerLogBase);
    }

    public AbstractEvaluator Earning { get; }

    public AbstractEvaluator EarningNoRV { get; }

    /// <summary>The part of the earnings that the machines pay out themselves.</summary>
    public AbstractEvaluator ProcessEarning { get; }

    public AbstractEvaluator ProcessEarningNoRV { get; }

    public IParameter GoldMultiplier { get; }

    public IParameter GoldMultiplierNoRV { get; }

    public IParameter BizPointMultCommon { get; }

    /// <summary>Far below 0 while nothing contributes.</summary>
    public IParameter AdFree { get; }

    /// <summary>The part of the machines' earnings that goes on while the player is away.</summary>
    public IParameter OfflineFactor { get; }

    /// <summary>Earned while the player is away.</summary>
    public IParameter OfflineFormula { get; }

    /// <summary>In seconds, as is the next.</summary>
    public IParameter OfflineDurationBase { get; }

    /// <summary>How long the factory earns while the player is away.</summary>
    public IParameter OfflineDurationMax { get; }

    /// <summary>The average value of a log over all storages that hold logs.</summary>
    public AbstractEvaluator AverageStorageLogValue { get; }

    /// <summary>Stays as it was while all storages are empty.</summary>
    public IParameter FinalAverageLogValue { get; }

    public AbstractEvaluator GainPerLogBase { get; }

    public IParameter GainPerLog { get; }
}
