using Engine;
using OstrelExtra.Times;
using Varrow;

namespace PiggyBank_v3;

/// <summary>When pigs come: for some time, and again and again.</summary>
public sealed class PiggyBankV3SeasonConfig
{
    /// <summary>When the first season begins.</summary>
    public TimePicker startTime = new();

    /// <summary>How long each season lasts.</summary>
    public TimeSpanPicker duration = 1;

    /// <summary>The time from one start to the next; 0 if one follows on the other for ever.</summary>
    public TimeSpanPicker interval = 0;

    private double? _overridingStartTime, _overridingDuration, _overridingInterval;

    /// <summary>Sets another duration in seconds; null for the one that is written here.</summary>
    public void SetOverridingConfig(double? startTime, double? duration, double? interval) =>
        (_overridingStartTime, _overridingDuration, _overridingInterval) = (startTime, duration, interval);

    /// <returns>Which season it is; null between two.</returns>
    public int? FindCycle(double now)
    {
        double between = _overridingInterval ?? interval.Seconds;
        if (between <= 0) return 0;
        double since = now - (_overridingStartTime ?? startTime.GetTimeAsSecondFromEpoch());
        return since % between < (_overridingDuration ?? duration.Seconds) ? (int)(since / between) : null;
    }
}

/// <summary>The pigs for some kinds of payers.</summary>
public sealed class PiggyBankV3PigGroupConfig
{
    /// <summary>What the makers call it.</summary>
    public string remoteConfigKey = "";

    /// <summary>The kinds of payers who get these pigs; everybody, if empty.</summary>
    public List<LTEOfferPayerGroupCSO.PayerTypes> payerTypes = [];

    /// <summary>In the order in which they come.</summary>
    public List<PiggyBankV3PigUnitConfig> configs = [];

    /// <summary>The first one follows on the last. Else there is none until the next season.</summary>
    public bool repeatable = true;

    private bool? _overridingRepeatable;

    public bool Repeatable => _overridingRepeatable ?? repeatable;

    /// <param name="repeatable">Null for what is written here.</param>
    public void SetOverridingConfig(bool? repeatable) => _overridingRepeatable = repeatable;
}

/// <summary>One kind of pig.</summary>
public sealed class PiggyBankV3PigUnitConfig
{
    /// <summary>How large it is, for reports and the makers.</summary>
    public string nameTag = "";

    /// <summary>How it looks on its card, there when it is full, and in the popup, if not like the others.</summary>
    public Sprite? icon, fullIcon, bigIcon;

    /// <summary>How much more it holds than the first one, to be told.</summary>
    public double capacityMult = 1;

    public TimeSpanPicker duration = 28 * 86_400;
    public double diamondsForEachDiamondSpend = 2, diamondsForEachMachineBoost = 1;
    public double capacityNormal, capacityVip;

    /// <summary>What the player buys to break the pig.</summary>
    [Needed] public CIAPTargetProduct product = null!;

    private double? _overridingDuration;

    /// <summary>In seconds.</summary>
    public double Duration => _overridingDuration ?? duration.Seconds;

    /// <param name="seconds">Null for what is written here.</param>
    public void SetOverridingConfig(double? seconds) => _overridingDuration = seconds;
}
