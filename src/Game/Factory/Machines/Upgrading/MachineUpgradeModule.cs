using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.MachineFeatureV2.Upgradable.CashIncome;
using Brackwen.MachineFeatureV2.Upgradable.ProcessDuration;
using Brackwen.ResourceConvertFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Upgradable_v2;
using Varrow;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>How good a machine has become.</summary>
public interface IMachineUpgradeModule
{
    /// <summary>In seconds, without bonuses.</summary>
    INumber FinalProcessDuration { get; }

    /// <summary>The shortest duration in seconds, whatever the bonuses.</summary>
    double FastestProcessDuration { get; }
    INumber FinalCashIncome { get; }
    MachineUpgradableObject ProcessDurationUpgradable { get; }
    MachineUpgradableObject CashIncomeUpgradable { get; }
    MachineEvolveObject MachineEvolveObject { get; }
    MachineCashIncomeLevelRangeBonusObject CashIncomeLevelRangeBonusObject { get; }

    /// <summary>The level index that brings the next bonus of the income, if the player's coins last until there.</summary>
    int? BonusInReach
    {
        get
        {
            int bonus = (int)CashIncomeLevelRangeBonusObject.StartLevelIndex_OfNextRange.Value;
            return bonus > 0 && CashIncomeUpgradable.UpgradeCosts.FindCost(CurrencyType_2025.Gold) is { } next
                && next.Resource.Amount.Value >= CashIncomeUpgradable.GetPriceUpTo(bonus) ? bonus : null;
        }
    }

    UpgradableValueTrigger? ValueTrigger_CashIncome { get; }
    UpgradableValueTrigger? ValueTrigger_ProcessDuration { get; }

    /// <summary>Says which of the two it was.</summary>
    CallbackList<IMachineUpgradeModule, MachineUpgradableObject> OnUpgraded { get; set; }

    /// <summary>Raised when the player buys a level, when a game is loaded, and when a new factory begins.</summary>
    CallbackList<IMachineUpgradeModule, MachineUpgradableObject> OnAnyUpgradableObjectLevelChanged { get; set; }

    /// <summary>Holds for every level that is made from now on.</summary>
    void SetOverrideConfigs(
        MachineUpgradableConfig_ProcessDuration_Override? overrideConfig_ProcessDuration,
        MachineUpgradableConfig_CashIncome_Override? overrideConfig_CashIncome);
}

/// <summary>Speed and income gain levels, each for its own price.</summary>
public sealed class MachineUpgradeModule : AuthoredAsset, IMachineUpgradeModule, IDataPersistent, IMachineModule
{
    /// <summary>The name in save files.</summary>
    public string id = "MachineUpgradeModule";
    public MachineUpgradableConfig_ProcessDuration upgradableConfig_ProcessDuration = new();
    public MachineUpgradableConfig_CashIncome upgradableConfig_CashIncome = new();
    public UpgradableValueTrigger? valueTrigger_ProcessDuration;
    public UpgradableValueTrigger? valueTrigger_CashIncome;

    /// <summary>These two show the levels to other contents.</summary>
    public DoubleCSOByINumber? double_CashIncomeLevel;
    public DoubleCSOByINumber? double_ProcessDurationLevel;

    /// <summary>For what the player can get missing resources.</summary>
    public ResourceConverterConfigSO? resourceConversionConfig;

    private readonly Upgradable<MachineUpgradableLevel_ProcessDuration> _duration = new();
    private readonly Upgradable<MachineUpgradableLevel_CashIncome> _income = new();
    private readonly Listening _listening = new();
    private CostMultiplier? _costMultiplier;
    private IResourceConverter? _resourceConverter;

    public CallbackList<IMachineUpgradeModule, MachineUpgradableObject> OnUpgraded { get; set; } = new();
    public CallbackList<IMachineUpgradeModule, MachineUpgradableObject> OnAnyUpgradableObjectLevelChanged { get; set; } = new();

    public string Key => id;
    public INumber FinalProcessDuration => ProcessDurationUpgradable.Number_CurrentLevelValue;
    public double FastestProcessDuration { get; private set; }
    public INumber FinalCashIncome => CashIncomeUpgradable.Number_CurrentLevelValue;
    public MachineUpgradableObject ProcessDurationUpgradable { get; private set; } = null!;
    public MachineUpgradableObject CashIncomeUpgradable { get; private set; } = null!;
    public MachineEvolveObject MachineEvolveObject { get; private set; } = null!;
    public MachineCashIncomeLevelRangeBonusObject CashIncomeLevelRangeBonusObject { get; private set; } = null!;
    public UpgradableValueTrigger? ValueTrigger_CashIncome => valueTrigger_CashIncome;
    public UpgradableValueTrigger? ValueTrigger_ProcessDuration => valueTrigger_ProcessDuration;

    public void SetOverrideConfigs(
        MachineUpgradableConfig_ProcessDuration_Override? overrideConfig_ProcessDuration,
        MachineUpgradableConfig_CashIncome_Override? overrideConfig_CashIncome)
    {
        upgradableConfig_ProcessDuration.SetOverrideConfig(overrideConfig_ProcessDuration);
        upgradableConfig_CashIncome.SetOverrideConfig(overrideConfig_CashIncome);
    }

    public void Initialize(
        World world, string devName, IContentFunctioningContext context, IMachineBonusesModule bonusModule, MachineOverrideModule overrideModule)
    {
        MachineUpgradableConfig_ProcessDuration duration = overrideModule.GetOverrideConfig(upgradableConfig_ProcessDuration);
        MachineUpgradableConfig_CashIncome income = overrideModule.GetOverrideConfig(upgradableConfig_CashIncome);
        _costMultiplier = new(bonusModule.BonusEndpointsUsage_UpgradeCostReduceFactor.BonusCalculator);
        _resourceConverter = resourceConversionConfig?.CreateConverter();

        string item = devName + "@process_duration";
        MachineUpgradableLevelProvider_ProcessDuration durationLevels = new(context, duration, world, _costMultiplier,
            ResourceContextual.CreateProvider_AllScope("upgrade_machine", item), HandleFailures(_duration, item));
        _duration.Initialize(duration.Id, durationLevels);
        ProcessDurationUpgradable = new(_duration, durationLevels);
        FastestProcessDuration = durationLevels.FastestValue;
        MachineEvolveObject = new(context, _duration, duration.EvolveConfigs);

        item = devName + "@cash_income";
        MachineUpgradableLevelProvider_CashIncome incomeLevels = new(context, income, _costMultiplier,
            ResourceContextual.CreateProvider_AllScope("upgrade_machine", item), HandleFailures(_income, item));
        _income.Initialize(income.Id, incomeLevels);
        CashIncomeUpgradable = new(_income, incomeLevels);
        CashIncomeLevelRangeBonusObject = new(_income);

        valueTrigger_ProcessDuration?.Init(_duration);
        valueTrigger_CashIncome?.Init(_income);
        double_ProcessDurationLevel?.Setup(ProcessDurationUpgradable.Number_CurrentLevel);
        double_CashIncomeLevel?.Setup(CashIncomeUpgradable.Number_CurrentLevel);

        MachineUpgradeFailedHandler HandleFailures(IUpgradable upgradable, string item) => new(context, upgradable, _resourceConverter,
            ResourceContextual.CreateProvider_AllScope("upgrade_machine_exchange_resource", item));
    }

    public void Setup()
    {
        _duration.Setup();
        _income.Setup();
        valueTrigger_ProcessDuration?.Setup();
        valueTrigger_CashIncome?.Setup();
        _listening.Begin(_duration.OnUpgraded, TellUpgraded);
        _listening.Begin(_income.OnUpgraded, TellUpgraded);
        _listening.Begin(ProcessDurationUpgradable.OnCurrentLevelChanged, TellLevel);
        _listening.Begin(CashIncomeUpgradable.OnCurrentLevelChanged, TellLevel);
    }

    public void Teardown()
    {
        _listening.End();
        valueTrigger_ProcessDuration?.TearDown();
        valueTrigger_CashIncome?.TearDown();
    }

    public void Cleanup()
    {
        if (_costMultiplier == null) return;
        double_ProcessDurationLevel?.Teardown();
        double_CashIncomeLevel?.Teardown();
        CashIncomeLevelRangeBonusObject.Dispose();
        MachineEvolveObject.Dispose();
        CashIncomeUpgradable.Dispose();
        ProcessDurationUpgradable.Dispose();
        _income.Cleanup();
        _duration.Cleanup();
        _costMultiplier.Dispose();
        (_resourceConverter as IDisposable)?.Dispose();
    }

    public void ClearBeforePrestige()
    {
        _duration.SetCurrentLevel(0);
        _income.SetCurrentLevel(0);
    }

    public void Prestige()
    {
        _duration.SetCurrentLevel(_duration.LevelProvider!.StartLevelIndex);
        _income.SetCurrentLevel(_income.LevelProvider!.StartLevelIndex);
    }

    public void SavePersistentData(PersistentData data)
    {
        data.Store(_duration);
        data.Store(_income);
    }

    public void LoadPersistentData(PersistentData data)
    {
        data.Load(_duration);
        data.Load(_income);
    }

    private void TellUpgraded(IUpgradable upgradable) =>
        OnUpgraded.Invoke(this, upgradable == _duration ? ProcessDurationUpgradable : CashIncomeUpgradable);

    private void TellLevel(MachineUpgradableObject upgradable) => OnAnyUpgradableObjectLevelChanged.Invoke(this, upgradable);

    /// <summary>What bonuses leave of a price: never more than all, never less than nothing.</summary>
    private sealed class CostMultiplier(ICalculator reduction)
        : DerivedValue<double>(() => Math.Clamp(1 - reduction.Calculate(0), 0, 1), reduction), INumber;
}
