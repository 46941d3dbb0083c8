using DynamicBonuses;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace SupervisorV2;

/// <summary>Raises values of the whole game: one bonus for each entry, by the manager's level.</summary>
public sealed class SupervisorBehavior_GenericEffect : SupervisorBehavior,
    ISupervisorBehavior_Main, ISupervisorBehavior_WithEffectUnits, ISupervisorBehavior_DisplayOnWorldSpace
{
    public List<SupervisorEffectConfig> effectConfigs = [];

    private readonly BonusEffectApplier _bonusEffectApplier = new();
    private IReadOnlyList<SupervisorEffectConfig>? _overridingEffects;
    private SupervisorBonus[] _bonuses = [];

    public IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits => _bonuses.Select(static bonus => bonus.EffectUnitDisplayDetail);

    public IReadOnlyList<SupervisorEffectConfig> DefaultEffectConfigs => effectConfigs;

    /// <summary>Takes effect only before it wakes up.</summary>
    public void SetOverrideEffectConfigs(IReadOnlyList<SupervisorEffectConfig>? overrideConfigs) => _overridingEffects = overrideConfigs;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _bonuses = [.. (_overridingEffects ?? effectConfigs).Select(MakeBonus)];
        // Before anybody begins with a value that lacks them.
        _bonusEffectApplier.AddBonuses(_bonuses);
    }

    protected override void DoResume()
    {
        base.DoResume();
        _bonusEffectApplier.AddBonuses(_bonuses);
    }

    protected override void DoPause()
    {
        base.DoPause();
        _bonusEffectApplier.RemoveBonuses(_bonuses);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        foreach (SupervisorBonus bonus in _bonuses) bonus.Dispose();
        _bonuses = [];
    }

    private SupervisorBonus MakeBonus(SupervisorEffectConfig config, int index)
    {
        (INumber current, INumber next) = MakeValues(config.ValueCalculator);
        return new(new SimpleBonusSource($"{supervisor.Name}_GenericEffect_{index}", supervisor), config, current, next, Growth.HasNextLevel);
    }
}

/// <summary>Authored: one value that a manager raises.</summary>
public sealed class SupervisorEffectConfig
{
    [Needed] public BonusEndpoint bonusEndpoint = null!;
    public CalculatorConfig_Common valueCalculator = new();
    public OverrideType overrideType;

    /// <summary>How it is shown. Name and number are those of the endpoint unless <see cref="overrideType"/> says otherwise.</summary>
    public SupervisorEffectDetailUnitConfig overrideEffectDisplayConfig = new();

    public CalculatorConfig_Common? overrideValueCalculator;

    [Flags]
    public enum OverrideType
    {
        EffectDisplayName = 1,
        EffectValueFormat = 2,
    }

    public BonusEndpoint BonusEndpoint => bonusEndpoint;

    public CalculatorConfig_Common ValueCalculator => overrideValueCalculator ?? valueCalculator;

    public INumberFormatter ValueFormatter => overrideType.HasFlag(OverrideType.EffectValueFormat)
        ? overrideEffectDisplayConfig.effectValueFormatter
        : bonusEndpoint.DisplayConfig.ValueFormatter;

    public string EffectName => overrideType.HasFlag(OverrideType.EffectDisplayName)
        ? overrideEffectDisplayConfig.EffectDisplayName
        : bonusEndpoint.DisplayConfig.DisplayText;

    public SupplySelector<Sheet> Supply_IconSpriteAsset => overrideEffectDisplayConfig.supply_IconSpriteAsset;

    public SupervisorDetailUnitPresentContextType TargetContext => overrideEffectDisplayConfig.targetContext;

    public IPresenter Presenter => overrideEffectDisplayConfig;

    public void SetOverrideValueCalculator(CalculatorConfig_Common? calculator) => overrideValueCalculator = calculator;

    /// <summary>A copy without the overriding value.</summary>
    public SupervisorEffectConfig CloneAsNew() => new()
    {
        bonusEndpoint = bonusEndpoint, valueCalculator = valueCalculator, overrideType = overrideType,
        overrideEffectDisplayConfig = overrideEffectDisplayConfig,
    };
}

/// <summary>What a manager adds to a value, and the line that tells the player of it.</summary>
public sealed class SupervisorBonus(
    IBonusSource source, SupervisorEffectConfig config, INumber currentValue, INumber nextValue, IBool hasNextLevel)
    : BonusByNumber(config.BonusEndpoint, source, currentValue, new BonusExtra_NextBonusValueProvider(nextValue, hasNextLevel))
{
    public SupervisorEffectDetailUnit EffectUnitDisplayDetail { get; } = new(
        currentValue, nextValue, hasNextLevel, new DeferredLocalizedString(() => config.EffectName),
        config.ValueFormatter, config.Supply_IconSpriteAsset, config.TargetContext, config.Presenter);
}
