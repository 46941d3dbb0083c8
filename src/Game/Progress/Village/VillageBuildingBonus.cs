using DynamicBonuses;
using Engine;
using GameFrameworkV1;
using Varrow;

namespace Village;

/// <summary>What a house raises, by its level.</summary>
public sealed class VillageBuildingEffectConfig
{
    [Needed] public BonusEndpoint bonusEndpoint = null!;
    public CalculatorConfig_Common valueCalculator = new();
}

/// <summary>What a house does besides, in words.</summary>
public sealed class VillageBuildingCustomEffect : AuthoredAsset
{
    [LocaleKey] public string EffectKey = "";
}

/// <summary>A house helps elsewhere, the more the higher its level is.</summary>
public sealed class VillageBuildingBonus : StoredNumber, IBonus, IBonusExtra_NextBonusValueProvider
{
    private readonly VillageBuilding _house;
    private readonly ICalculator _calculator;
    private readonly BasicNumber _next = new();
    private readonly BasicBool _hasNext = new();

    public VillageBuildingBonus(VillageBuilding house, VillageBuildingEffectConfig config, string sourceName)
    {
        (_house, _calculator) = (house, config.valueCalculator.CreateCalculator()!);
        (Source, BonusEndpoint) = (new SimpleBonusSource(sourceName, house), config.bonusEndpoint);
        Listen(house.OnUpgraded, Refresh);
        Refresh();
    }

    public IBonusSource Source { get; }

    public BonusEndpoint BonusEndpoint { get; }

    IReadOnlyList<IBonusExtra> IBonus.BonusExtras => [this];

    /// <summary>What the bonus will be one level later.</summary>
    public INumber NextBonusValue => _next;

    public IBool HasNextBonusValue => _hasNext;

    public void Refresh()
    {
        _hasNext.SetValue(!_house.MaxUpgraded);
        _next.SetValue(_calculator.Calculate(_house.CurrentLevel + (_hasNext.Value ? 1 : 0)));
        Store(_calculator.Calculate(_house.CurrentLevel));
    }
}
