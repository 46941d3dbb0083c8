using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Qxv.AssetManager;

namespace Varrow.Idle;

/// <summary>
/// Has levels that the player buys one by one or many at once. It knows their prices but takes no money: whoever sells
/// them asks <see cref="CanUpgrade"/> and spends what the purchase returns.
/// </summary>
public partial class Upgradable : AssetContent, IAssetContentLegacy, IParameterContainer
{
    /// <summary>Publishes level and value, so that others can act on the value.</summary>
    public LeveledParameters? parameters;

    /// <summary>An id of the asset library, in place of the icon.</summary>
    public AssetSelector? iconSelector;

    public Sprite? icon;

    [LocaleKey] public string displayName = "";

    /// <summary>Badges and lists leave it out.</summary>
    public bool hidden;

    /// <summary>What the player pays with.</summary>
    public Currency currency = Currency.Gold;

    public int startLevel = 1;

    /// <summary>The last one that can be bought.</summary>
    public int maxLevel = 100;

    /// <summary>What it costs to leave a level for the next.</summary>
    [Needed] public AbstractFormula costFormula = null!;

    /// <summary>What a level gives.</summary>
    [Needed] public AbstractFormula valueFormula = null!;

    public PrestigeMode prestigeMode;

    public UpgradeConstraint upgradeConstraint = new();

    public MicroBoosts microBoosts = new();

    private const string CurrentLevelKey = "CurrentLevel";

    [Authored] private string id = "";

    private OverridingConfig? _overridingConfig;

    public enum PrestigeMode
    {
        ResetToStartLevel = 0,
        KeepCurrentLevel = 10,
    }

    /// <summary>The level is another one now.</summary>
    public CallbackList<Upgradable> OnUpgraded { get; set; } = new();

    /// <summary>The level or the prices are.</summary>
    public CallbackList<Upgradable> OnChanged { get; set; } = new();

    public CallbackList<Upgradable> ConstraintChanged { get; set; } = new();

    public string ID => id;

    public virtual string Key => id;

    string IAssetContentLegacy.LegacyContentId => Key;

    public IReadOnlyList<string> Keys => parameters?.Keys ?? [];

    public LeveledParameters? Parameters => parameters;

    public UpgradeConstraint UpgradeConstraint => upgradeConstraint;

    public MicroBoosts MicroBoosts => microBoosts;

    public virtual Sprite? Icon => AssetSelector.UseValue(iconSelector, icon);

    public virtual string DisplayName => T._(displayName);

    public bool Hidden => hidden;

    public Currency Currency => currency;

    public int StartLevel => startLevel;

    public int MaxLevel => maxLevel;

    public virtual AbstractFormula CostFormula => _overridingConfig?.CostFormula ?? costFormula;

    public virtual AbstractFormula ValueFormula => valueFormula;

    /// <summary>The part of every price that is waived. Features contribute to it.</summary>
    public SumEvaluator CostReduceParameter { get; } = new("Default Cost Reducer");

    public int CurrentLevel { get; private set; }

    /// <summary>How far the level has come, from 0 at the start to 1 at the maximum.</summary>
    public float LevelProgress => maxLevel > startLevel ? (float)(CurrentLevel - startLevel) / (maxLevel - startLevel) : 0;

    public bool MaxUpgraded => CurrentLevel >= maxLevel;

    /// <summary>What the next level costs; 0 if there is none.</summary>
    public double Price => MaxUpgraded ? 0 : GetEffectiveCost(CurrentLevel);

    /// <summary>What the level alone gives.</summary>
    public double Value => GetValue(CurrentLevel);

    public double MaxValue => GetValue(maxLevel);

    /// <summary>The value with all boosts.</summary>
    public double FinalValue => parameters?.FinalValue.Value ?? Value * microBoosts.Total.Value;

    /// <summary>The value without boosts of rewarded videos, where they shorten a duration.</summary>
    public double FinalValueNoRV => parameters is DurationLimitParameters duration ? duration.FinalValueNoRV.Value : FinalValue;

    /// <summary>What the next level asks for; null if it asks for nothing.</summary>
    public UpgradeConstraint.Constraint? NextConstraint => MaxUpgraded ? null : upgradeConstraint.GetConstraint(CurrentLevel + 1);

    public MicroBoost? NextMicroBoost => microBoosts.NextBoost;

    public MicroBoost? LastMicroBoost => microBoosts.LastBoost;

    public int EvolvedIndex => microBoosts.EvolvedIndex;

    /// <summary>The level at which the next boost comes; 0 if there is none.</summary>
    public int EvolvedLevel => NextMicroBoost?.level ?? 0;

    /// <summary>The last level before the next boost; 0 if there is none.</summary>
    public int EvolvedDisplayLevel => NextMicroBoost is { } next ? next.level - 1 : 0;

    public IParameter? Get(string key) => parameters?.Get(key);

    /// <summary>Sets other prices, for a test of these.</summary>
    public void SetOverridingConfig(OverridingConfig? config) => _overridingConfig = config;

    public sealed class OverridingConfig(AbstractFormula? costFormula)
    {
        public AbstractFormula? CostFormula => costFormula;
    }
}

/// <summary>An upgradable as it is.</summary>
public sealed class CommonUpgradable : Upgradable;
