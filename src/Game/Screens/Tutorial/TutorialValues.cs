using System.Runtime.CompilerServices;
using Brackwen.MachineFeature_Old;
using Brackwen.MachineFeatureV2;
using Brackwen.TransportFeature;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>Numbers of the world that the player sees, for the conditions of lessons.</summary>
public abstract class ATutorialValues : AssetContentSaveless, IValueTrigger
{
    private readonly Listening _listening = new();

    public event Action<int, double>? ValueChanged;

    public abstract IReadOnlyList<string> CategoryNames { get; }

    protected World? TargetWorld { get; private set; }

    public abstract double GetValue(int category);

    public string GetDescription(int category, double value) => $"{CategoryNames.ElementAtOrDefault(category)}: {value}";

    public void TriggerAll()
    {
        for (int i = 0; i < CategoryNames.Count; i++) Tell(i);
    }

    /// <summary>Listens to the target world, until there is another one.</summary>
    protected abstract void Follow(World world, Listening listening);

    protected void Tell<TCategory>(params ReadOnlySpan<TCategory> categories) where TCategory : struct, Enum
    {
        foreach (TCategory category in categories) Tell(Unsafe.BitCast<TCategory, int>(category));
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Universe.OnWorldSwitched, OnWorldSwitched);
        OnWorldSwitched();
    }

    protected override void DoPause()
    {
        base.DoPause();
        _listening.End();
        TargetWorld = null;
    }

    private void Tell(int category) => ValueChanged?.Invoke(category, GetValue(category));

    private void OnWorldSwitched()
    {
        _listening.End();
        TargetWorld = Universe.Current;
        if (TargetWorld != null) Follow(TargetWorld, _listening);
        TriggerAll();
    }
}

/// <summary>What the player has, and what the first machines and the next factory would need.</summary>
public sealed class TutorialCurrencyValues : ATutorialValues
{
    private const int DebarkerGoal = 25;

    /// <summary>What content calls the categories, in their order.</summary>
    private static readonly string[] Names =
    [
        "Gold", "Diamond", "Biz", "UpgradeDebarker1", "UpgradeAnyBiz", "CanPrestige", "Canting1", "Canting1_Debarker1Lvl25", "Canting1_$",
        "Reputation",
    ];

    private enum Category { Gold, Diamond, BizPoint, UpgradeDebarker, UpgradeManager, CanPrestige, NextMachine, DebarkerGoal, MoneyForNextMachine, Reputation }

    private IMachineData_2025? _debarker1;

    public override IReadOnlyList<string> CategoryNames => Names;

    private IMachineUnlockModule? FirstOfChain
    {
        get
        {
            IReadOnlyList<IMachineSlotLine> lines = TargetWorld?.ContentReferencing.MachineSystem.AllMachineSlotLines ?? [];
            for (int i = 0; i < lines.Count; i++)
                if (lines[i].LineType.IsChain())
                    return lines[i].MachineSlots.Count == 0 ? null : lines[i].MachineSlots[0].AssociationModule.Machine?.UnlockModule;
            return null;
        }
    }

    public override double GetValue(int category) => TargetWorld is not { } world
        ? 0
        : (Category)category switch
        {
            Category.Gold => world.Gold,
            Category.Diamond => world.Diamond,
            Category.BizPoint => world.BizPoint,
            Category.UpgradeDebarker => ToNumber(_debarker1?.UpgradeModule.CashIncomeUpgradable.CanUpgrade.Value),
            Category.UpgradeManager => ToNumber(world.GetAllSupervisors().Any(static manager => manager.GrowthModule.CanUpgrade)),
            Category.CanPrestige => ToNumber(world.NextPrestigeInfo is { } next && next.GetCost(Currency.Gold) <= world.Gold),
            Category.NextMachine => Math.Max(GetValue((int)Category.DebarkerGoal), GetValue((int)Category.MoneyForNextMachine)),
            Category.DebarkerGoal => ToNumber(_debarker1?.UpgradeModule.CashIncomeUpgradable.CurrentLevel >= DebarkerGoal),
            Category.MoneyForNextMachine => ToNumber(FirstOfChain is { } first && (first.IsUnlocked.Value || first.UnlockCost_Cash.Value <= world.Gold)),
            Category.Reputation => world.Reputation,
            _ => 0,
        };

    protected override void Follow(World world, Listening listening)
    {
        listening.Begin(world.AmountOf(Currency.Gold),
            () => Tell(Category.Gold, Category.CanPrestige, Category.NextMachine, Category.MoneyForNextMachine));
        listening.Begin(world.AmountOf(Currency.Diamond), () => Tell(Category.Diamond));
        listening.Begin(world.AmountOf(Currency.BizPoint), () => Tell(Category.BizPoint));
        listening.Begin(world.AmountOf(Currency.Reputation), () => Tell(Category.Reputation));
        foreach (Supervisor manager in world.GetAllSupervisors())
            listening.Begin(manager.GrowthModule.UpgradeConsumer.CanSpendAll, () => Tell(Category.UpgradeManager));
        _debarker1 = world.ContentReferencing.MachineSystem.AllMachines
            .FirstOrDefault(static machine => machine.InfoModule.MachineType == MachineType.Debarking_1);
        listening.Begin(_debarker1?.UpgradeModule.CashIncomeUpgradable.CanUpgrade, () => Tell(Category.UpgradeDebarker));
        listening.Begin(_debarker1?.UpgradeModule.OnAnyUpgradableObjectLevelChanged, () => Tell(Category.NextMachine, Category.DebarkerGoal));
    }

    private static double ToNumber(bool? value) => value == true ? 1 : 0;
}

/// <summary>Tells lessons which drivers sleep, and where the player looks from.</summary>
public sealed class TutorialPlayingValues : ATutorialValues
{
    private enum Category { VehicleSleeping, ForestTruckSleeping, SellingForkliftSleeping, CameraMode, IsAtFactory, IsAtVillage }

    private static readonly string[] Names = Enum.GetNames<Category>();

    public override IReadOnlyList<string> CategoryNames => Names;

    public bool VehicleSleeping => ForestTruckSleeping || SellingForkliftSleeping;

    public bool ForestTruckSleeping { get; private set; }

    public bool SellingForkliftSleeping { get; private set; }

    public CameraMode CameraMode => GameplayVariables.Instance.GetCurrentCameraMode();

    public bool IsAtFactory => CameraMode is CameraMode.World or CameraMode.FirstPerson;

    public bool IsAtVillage => CameraMode == CameraMode.Village;

    public override double GetValue(int category) => (Category)category switch
    {
        Category.VehicleSleeping => VehicleSleeping ? 1 : 0,
        Category.ForestTruckSleeping => ForestTruckSleeping ? 1 : 0,
        Category.SellingForkliftSleeping => SellingForkliftSleeping ? 1 : 0,
        Category.CameraMode => (int)CameraMode,
        Category.IsAtFactory => IsAtFactory ? 1 : 0,
        Category.IsAtVillage => IsAtVillage ? 1 : 0,
        _ => 0,
    };

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameplayVariables.Instance.CameraModeRef.OnTargetObjectChanged, OnCameraChanged);
    }

    protected override void DoPause()
    {
        base.DoPause();
        ForestTruckSleeping = SellingForkliftSleeping = false;
    }

    protected override void Follow(World world, Listening listening)
    {
        WorldContentReferencing contents = world.ContentReferencing;
        foreach (Transport2Group fleet in (Transport2Group[])[.. contents.GetForestTransportGroups(), .. contents.GetPreSellingTransportGroups()])
            listening.Begin(fleet.ManagementModule.AnyRestingAndSleepingTransporter, () => CheckSleeping(contents));
        CheckSleeping(contents);
    }

    private static bool AllSleep(IReadOnlyList<Transport2Group> fleets) =>
        fleets.All(static fleet => fleet.ManagementModule.AnyRestingAndSleepingTransporter.Value);

    private void CheckSleeping(WorldContentReferencing contents)
    {
        (bool trucks, bool forklifts) = (AllSleep(contents.GetForestTransportGroups()), AllSleep(contents.GetPreSellingTransportGroups()));
        if ((trucks, forklifts) == (ForestTruckSleeping, SellingForkliftSleeping)) return;
        (ForestTruckSleeping, SellingForkliftSleeping) = (trucks, forklifts);
        Tell(Category.VehicleSleeping, Category.ForestTruckSleeping, Category.SellingForkliftSleeping);
    }

    private void OnCameraChanged() => Tell(Category.CameraMode, Category.IsAtFactory, Category.IsAtVillage);
}
