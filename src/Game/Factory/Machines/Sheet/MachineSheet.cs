using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.MachineFeatureV2.Upgradable.CashIncome;
using Engine;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.MVC;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>Everything about one machine: what it is, what it can become, and what that costs.</summary>
public sealed class MachineSheet : Sheet<IMachineSheetData_2025>
{
    /// <summary>They all get the machine.</summary>
    public List<IView> contentViews = [];

    private SheetDismissedAction? _dismissed;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        foreach (IView view in contentViews) view.SetupGeneric(Data!.Machine);
    }

    protected override void DoPreTearDown()
    {
        UniversalActionManager.BroadcastUniversal(_dismissed ??= new(this));
        base.DoPreTearDown();
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        foreach (IView view in contentViews) view.TearDown();
        GameplayVariables.Instance.GetUniverse()?.GameServices.BroadcastService
            .Broadcast(new InterstitialBroadcastData(InterstitialAdTriggerTypes.ExitMachineDetailPopup));
    }
}

/// <summary>The machine itself, and its price while the player does not have it.</summary>
public sealed class MachineSheetContentView : View<IMachineData_2025>
{
    public string SheetTitle => Data?.DisplayModule.DisplayName ?? "";
    public string Description => Data?.DisplayModule.Description ?? "";
    public Sprite? Picture => (Data?.DisplayModule.CurrentSkin ?? Data?.DisplayModule.AllSkins.FirstOrDefault())?.Icon;
    public bool IsUnlocked => Data?.UnlockModule.IsUnlocked.Value ?? false;
    public bool CanUnlock => Data?.UnlockModule.Unlockable.Value ?? false;
    public double UnlockCost => Data?.UnlockModule.UnlockCost_Cash.Value ?? 0;
    public bool HasBestMachineTag => Data?.DisplayModule.IncomeRankingStatus.StatusType == MachineIncomeRankType.Best;
    public bool HasLeastMarginTag => Data?.DisplayModule.IncomeRankingStatus.StatusType == MachineIncomeRankType.Worst;

    public void HandleUnlockButtonClick()
    {
        if (CanUnlock) Data!.UnlockModule.SpendabledConsumer.TrySpend();
    }

    protected override void Follow(IMachineData_2025 data, bool follow)
    {
        if (follow)
        {
            data.UnlockModule.IsUnlocked.OnValueChanged += OnChanged;
            data.UnlockModule.Unlockable.OnValueChanged += OnChanged;
            data.DisplayModule.OnCurrentSkinChanged += OnSkinChanged;
            data.DisplayModule.IncomeRankingStatus.OnStatusTypeChanged += OnRankChanged;
        }
        else
        {
            data.UnlockModule.IsUnlocked.OnValueChanged -= OnChanged;
            data.UnlockModule.Unlockable.OnValueChanged -= OnChanged;
            data.DisplayModule.OnCurrentSkinChanged -= OnSkinChanged;
            data.DisplayModule.IncomeRankingStatus.OnStatusTypeChanged -= OnRankChanged;
        }
    }

    private void OnChanged(IBool changed) => TriggerChanged_Dynamic();

    private void OnSkinChanged(IMachineDisplayModule display) => TriggerChanged_Dynamic();

    private void OnRankChanged(MachineIncomeRankingStatus status) => TriggerChanged_Dynamic();
}

/// <summary>One of the two things that the player makes better. The button buys a level, and more while it is held.</summary>
public abstract class MachineSheetUpgradeUIView : View<IMachineData_2025>
{
    public int CurrentLevel => Upgradable?.CurrentLevel ?? 0;
    public bool MaxUpgraded => Upgradable is { } upgradable && upgradable.CurrentLevel >= upgradable.MaxLevel;
    public bool CanUpgrade => !MaxUpgraded && (Upgradable?.CanUpgrade.Value ?? false);

    /// <summary>In coins.</summary>
    public double Price => Upgradable?.UpgradeCosts.FindAmount(CurrencyType_2025.Gold)?.Value ?? 0;

    /// <summary>What is missing besides money; empty if nothing is.</summary>
    public string RequirementText => MaxUpgraded ? ""
        : Upgradable?.Requirements.FirstOrDefault(static requirement => !requirement.IsMet.Value)?.ConditionString.Value ?? "";

    /// <summary>As the player reads it.</summary>
    public abstract double Value { get; }

    /// <summary>What the next level adds to it.</summary>
    public double NextLevelEffectOffset => Upgradable is { } upgradable && upgradable.Number_CurrentLevelValue.Value > 0
        ? Value * (upgradable.Number_NextLevelValue.Value / upgradable.Number_CurrentLevelValue.Value - 1)
        : 0;

    /// <summary>From 0 to 1: how near the next great step is.</summary>
    public abstract float Progress_LevelToEvolve { get; }
    public abstract bool HasNextEvolveEffect { get; }

    protected abstract MachineUpgradableObject? Upgradable { get; }

    public void HandleUpgradeButtonClick()
    {
        if (!MaxUpgraded) Upgradable?.Upgradable.Upgrade();
    }

    /// <summary>While the button is held: no longer than the money lasts.</summary>
    public void UpgradeFurther()
    {
        if (CanUpgrade) HandleUpgradeButtonClick();
    }

    protected override void Follow(IMachineData_2025 data, bool follow)
    {
        if (follow)
        {
            Upgradable!.OnCurrentLevelChanged += OnLevelChanged;
            Upgradable.CanUpgrade.OnValueChanged += OnCanUpgradeChanged;
            data.ParametersModule.ProcessEarning.OnValueChanged += OnNumberChanged;
            data.ParametersModule.ProcessDuration.OnValueChanged += OnNumberChanged;
        }
        else
        {
            Upgradable!.OnCurrentLevelChanged -= OnLevelChanged;
            Upgradable.CanUpgrade.OnValueChanged -= OnCanUpgradeChanged;
            data.ParametersModule.ProcessEarning.OnValueChanged -= OnNumberChanged;
            data.ParametersModule.ProcessDuration.OnValueChanged -= OnNumberChanged;
        }
    }

    private void OnLevelChanged(MachineUpgradableObject upgradable) => TriggerChanged_Dynamic();

    private void OnCanUpgradeChanged(IBool changed) => TriggerChanged_Dynamic();

    private void OnNumberChanged(INumber changed) => TriggerChanged_Dynamic();
}

/// <summary>Coins in a minute, with all packages that it works on at once.</summary>
public sealed class MachineSheetUpgradeUIView_Income : MachineSheetUpgradeUIView
{
    public override double Value => Data == null ? 0 : Data.ParametersModule.ProcessEarning.Value * Data.ParametersModule.ProcessThreadsCount.Value * 60;
    public override float Progress_LevelToEvolve => Range is { } range
        ? MathUtils.Progress(range.StartLevelIndex_OfCurrentRange.Value, range.EndLevelIndex_OfCurrentRange.Value + 1, CurrentLevel - 1)
        : 0;
    public override bool HasNextEvolveEffect => Range is { } range && range.StartLevelIndex_OfNextRange.Value > 0;
    public double NextEvolveEffect => Range?.NextRangeBonusValue.Value ?? 1;

    protected override MachineUpgradableObject? Upgradable => Data?.UpgradeModule.CashIncomeUpgradable;

    private MachineCashIncomeLevelRangeBonusObject? Range => Data?.UpgradeModule.CashIncomeLevelRangeBonusObject;
}

/// <summary>Seconds for a package. Some levels bring another machine.</summary>
public sealed class MachineSheetUpgradeUIView_ProcessDuration : MachineSheetUpgradeUIView
{
    public override double Value => Data?.ParametersModule.ProcessDuration.Value ?? 0;
    public override float Progress_LevelToEvolve => Evolve is { } evolve
        ? MathUtils.Progress(evolve.StartLevelIndex_OfCurrentEvolve.Value, evolve.EndLevelIndex_OfCurrentEvolve.Value, CurrentLevel - 1)
        : 0;
    public override bool HasNextEvolveEffect => Evolve is { } evolve && evolve.CurrentEvolveIndex < evolve.TotalEvolveCount - 1;

    /// <summary>The next level brings another machine.</summary>
    public bool ShowEvolveButton => Evolve?.IsNextEvolveAvailable ?? false;

    /// <summary>Besides coins.</summary>
    public double Gears => Evolve?.EvolveCosts?.FindAmount(CurrencyType_2025.Gear)?.Value ?? 0;
    public Sprite? NextPicture => Data == null ? null
        : Data.DisplayModule.AllSkins.ElementAtOrDefault((int)Data.UpgradeModule.MachineEvolveObject.CurrentEvolveIndex + 1)?.Icon;

    protected override MachineUpgradableObject? Upgradable => Data?.UpgradeModule.ProcessDurationUpgradable;

    private MachineEvolveObject? Evolve => Data?.UpgradeModule.MachineEvolveObject;
}
