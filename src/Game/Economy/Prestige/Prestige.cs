using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.PrestigeFeature;

/// <summary>One step of a world's ladder of factory levels.</summary>
public sealed class Prestige : AssetContent
{
    /// <summary>The level's place on the ladder, from 0.</summary>
    public int index;

    /// <summary>Multiplies what the factory earns, on this level and all above.</summary>
    public double multiplier = 1;

    public PrestigeNews? news;

    public PrestigeVisualConfig? prestigeVisualConfig;

    /// <summary>The player takes it once after reaching the level.</summary>
    public RewardBundleCSO? rewardBundle;

    /// <summary>What the player pays to reach the level.</summary>
    public SpendablesConfig_Simple spendablesConfig = new();

    private const string Analytics = "prestige";

    /// <summary>How far the way to it looks at most while the player can't pay.</summary>
    private const double AlmostThere = 0.97;

    /// <summary>Nobody sees less on a bar, and coins come all the time.</summary>
    private const int Digits = 3;

    private readonly BasicNumber _progress = new();
    [Saved("MostCoins")] private double _mostCoins;
    private double _price;
    private SpendablesConfig_Simple? _overrideSpendablesConfig;
    private RuntimeSpendablesConsumer _spendableConsumer = null!;

    public int Index => index;

    public double Multiplier => multiplier;

    public PrestigeNews? News => news;

    public PrestigeVisualConfig? PrestigeVisualConfig => prestigeVisualConfig;

    public RewardBundleCSO? RewardBundle => rewardBundle;

    public SpendablesConfig_Simple SpendablesConfig => _overrideSpendablesConfig ?? spendablesConfig;

    /// <summary>Knows whether the player can pay.</summary>
    public ISpendablesConsumer SpendableConsumer => _spendableConsumer;

    [field: Saved("IsRewarded")] public bool IsRewarded { get; set; }

    /// <summary>
    /// From 0 to 1: how far the player has come on the way to this level. Prices of levels lie so far apart that the share of the coins would stay at
    /// nothing until the end; its cube root grows all the time. What the player buys meanwhile takes nothing back.
    /// </summary>
    public INumber Progress => _progress;

    /// <summary>For a test of other prices; before the game begins.</summary>
    public void SetOverrideSpendablesConfig(SpendablesConfig_Simple config) => _overrideSpendablesConfig = config;

    /// <summary>0 if the level costs none of the currency.</summary>
    public double GetCost(Currency currency) => _spendableConsumer.Spendables.FindAmount(currency.ToCurrency2025())?.Value ?? 0;

    /// <summary>The world rises to this level if the player can pay for it and no other transition is under way.</summary>
    public void SpendToPrestige()
    {
        if (!GameplayStatics.IsInTransition) _spendableConsumer.TrySpend();
    }

    /// <summary>Gives the reward, the first time only. A level without a reward can still get one later.</summary>
    public void ClaimReward()
    {
        if (IsRewarded || rewardBundle is not { } bundle || !bundle.IsValid()) return;
        IsRewarded = true;
        using RewardContextual.RewardContextScope scope = new(Analytics);
        bundle.GiveRewardsToSelectedWorld();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _spendableConsumer = new RuntimeSpendablesConsumer(Context, new SpendablesProducer_Simple(SpendablesConfig), [])
            .SetAnalyticInfo(Analytics, $"{Analytics}_{index}");
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(_spendableConsumer.OnSpendSuccess, OnSpendSuccess);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.AmountOf(Currency.Gold), MeasureProgress);
        Listen(World.OnAfterPrestige, BeginProgress);
        _price = GetCost(Currency.Gold);
        MeasureProgress();
    }

    /// <summary>The coins of the last factory stayed behind.</summary>
    private void BeginProgress()
    {
        _mostCoins = 0;
        MeasureProgress();
    }

    private void MeasureProgress()
    {
        if (World.PrestigeIndex + 1 != index) return;
        _mostCoins = Math.Max(_mostCoins, World.Gold);
        _progress.SetValue(World.Gold >= _price ? 1 : Math.Min(AlmostThere, Math.Round(Math.Cbrt(_mostCoins / _price), Digits)));
    }

    private void OnSpendSuccess(ISpendablesConsumer consumer)
    {
        // Should the game end before the world has risen, it does so at the next start.
        World.SetPendingPrestigeIndex(index);
        GameplayStatics.RequestWorldPrestige(World, index);
    }
}
