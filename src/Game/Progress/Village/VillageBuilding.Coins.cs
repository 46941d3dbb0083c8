using KZRA.Core.CallbackLists;
using Varrow.Idle;

// The coins that it fills with.
public sealed partial class VillageBuilding
{
    private const double UsualDuration = 10, UsualCoins = 1;

    /// <summary>Seconds until it is full, by its level.</summary>
    public AbstractFormula? collectDurationFormula;

    /// <summary>The coins of a full house, by its level.</summary>
    public AbstractFormula? collectCoinFormula;

    private CollectorOverridingConfig? _collector;

    public CallbackList OnCollect { get; set; } = new();

    /// <summary>When the coins were last collected, by the clock of <see cref="GameplayStatics"/>.</summary>
    [field: SavedMoment("LastCollectTime", Always = true)] public double LastCollectTime { get; private set; }

    [field: SavedMoment("NextCollectTime", Always = true)] public double NextCollectTime { get; private set; }

    public AbstractFormula? CollectDurationFormula => _collector?.collectDurationFormula ?? collectDurationFormula;

    public AbstractFormula? CollectCoinFormula => _collector?.collectCoinFormula ?? collectCoinFormula;

    public double CollectDurationFinal => (CollectDurationFormula?.Evaluate(EarningLevel) ?? UsualDuration) / (VillageParameters?.SpeedMult.Value ?? 1);

    public double CollectCoinFinal => CollectCoinAt(EarningLevel);

    /// <summary>How many coins a full house would bring at a level.</summary>
    public double CollectCoinAt(int level) => (CollectCoinFormula?.Evaluate(level) ?? UsualCoins) * (VillageManager?.Parameters.FinalCoinMultiplier.Value ?? 1)
        * (Island?.Parameters.CoinIncomeMult.Value ?? 1) * (VillageParameters?.ValueMult.Value ?? 1);

    /// <summary>Coins a second.</summary>
    public double CollectIncome => CollectCoinFinal / CollectDurationFinal;

    /// <summary>The coins are collected without the player.</summary>
    public bool CanAutoCollect => Supervisor?.VillageBuildingEffect.CanAutoCollect.Value ?? true;

    /// <summary>The house is full.</summary>
    public bool CanCollect => NextCollectTime <= GameplayStatics.CurrentTime;

    /// <summary>Full, and nobody there who collects.</summary>
    public bool WaitsForHand => IsUnlocked && CanCollect && !CanAutoCollect;

    /// <summary>How full it is; beyond 1 while it waits.</summary>
    public float CollectRatio => (float)((GameplayStatics.CurrentTime - LastCollectTime) / (NextCollectTime - LastCollectTime));

    private int EarningLevel => Math.Max(CurrentLevel, 1);

    /// <summary>Pays now, even before its time: whoever calls has asked.</summary>
    public void CollectCoin()
    {
        VillageManager?.CollectBuildingCoin(CollectCoinFinal);
        ResetCollectTime();
        OnCollect.Invoke();
    }

    public void ResetCollectTime()
    {
        LastCollectTime = GameplayStatics.CurrentTime;
        RecalculateNextCollectTime();
    }

    public void RecalculateNextCollectTime() => NextCollectTime = LastCollectTime + CollectDurationFinal;

    public void SetCollectIn(double seconds)
    {
        NextCollectTime = GameplayStatics.CurrentTime + seconds;
        if (NextCollectTime <= LastCollectTime) LastCollectTime = NextCollectTime - 1;
    }

    /// <summary>Sets another income, for a test of it.</summary>
    public void SetCollectorOverridingConfig(CollectorOverridingConfig config) => _collector = config;

    /// <summary>What a test changes of the income. What it leaves out stays as it is written.</summary>
    public sealed class CollectorOverridingConfig
    {
        public AbstractFormula? collectCoinFormula, collectDurationFormula;
    }
}
