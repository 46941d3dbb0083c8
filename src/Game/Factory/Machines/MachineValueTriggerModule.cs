using Brackwen.MachineFeatureV2.Upgradable;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>What conditions can watch of a machine.</summary>
public interface IMachineValueTriggerModule
{
    IValueTrigger ValueTrigger { get; }
}

/// <summary>An asset, so that conditions can refer to it.</summary>
public sealed class MachineValueTriggerModule : Engine.AuthoredAsset, IMachineValueTriggerModule, IValueTrigger
{
    private static readonly string[] Names =
        ["Unlocked", "PushedCount", "PoppedCount", "SupervisorLevel", "HasEverUnlocked", "EvolveStage", "Level", "HighestPrestigeUnlocked"];

    private IMachineData_2025 _machineData = null!;

    public event Action<int, double>? ValueChanged;

    public IValueTrigger ValueTrigger => this;

    public IReadOnlyList<string> CategoryNames => Names;

    private INumber? SupervisorLevel => _machineData.AssociationModule.Supervisor_Production?.GrowthModule?.ActualLevel;

    public void Initialize(IMachineData_2025 machine) => _machineData = machine;

    public void Setup() => Follow(true);

    public void Teardown() => Follow(false);

    public double GetValue(int category) => category switch
    {
        0 => _machineData.UnlockModule.IsUnlocked.Value ? 1 : 0,
        1 => _machineData.ProductionModule.PushedCount.Value,
        2 => _machineData.ProductionModule.PoppedCount.Value,
        3 => SupervisorLevel?.Value ?? 0,
        4 => _machineData.UnlockModule.HasEverUnlocked.Value ? 1 : 0,
        5 => _machineData.UpgradeModule.MachineEvolveObject.CurrentEvolveIndex + 1,
        6 => _machineData.UpgradeModule.CashIncomeUpgradable.CurrentLevel,
        7 => _machineData.UnlockModule.HighestPrestigeUnlocked.Value,
        _ => 0,
    };

    public string GetDescription(int category, double value) => category switch
    {
        0 => "Unlock " + _machineData.DisplayModule.DisplayName,
        1 => $"Pushed {GetValue(1)}",
        2 => $"Popped {GetValue(2)}",
        3 => $"Manager Lvl {GetValue(3)}",
        4 => $"HasEverUnlocked {GetValue(4)}",
        5 => $"EvolveStage {GetValue(5)}",
        6 => $"Level {GetValue(6)}",
        7 => $"HighestPrestigeUnlocked {GetValue(7)}",
        _ => "",
    };

    private void Follow(bool follow)
    {
        (IMachineUnlockModule unlock, IMachineUpgradeModule upgrade) = (_machineData.UnlockModule, _machineData.UpgradeModule);
        unlock.IsUnlocked.Follow(TellUnlocked, follow);
        _machineData.ProductionModule.PushedCount.Follow(TellPushed, follow);
        _machineData.ProductionModule.PoppedCount.Follow(TellPopped, follow);
        SupervisorLevel.Follow(TellSupervisorLevel, follow);
        unlock.HasEverUnlocked.Follow(TellEverUnlocked, follow);
        unlock.HighestPrestigeUnlocked.Follow(TellHighestPrestige, follow);
        if (follow) upgrade.MachineEvolveObject.OnEvolveIndexChanged += TellEvolved;
        else upgrade.MachineEvolveObject.OnEvolveIndexChanged -= TellEvolved;
        if (follow) upgrade.CashIncomeUpgradable.OnCurrentLevelChanged += TellLevel;
        else upgrade.CashIncomeUpgradable.OnCurrentLevelChanged -= TellLevel;
    }

    private void Tell(int category) => ValueChanged?.Invoke(category, GetValue(category));

    private void TellUnlocked() => Tell(0);

    private void TellPushed() => Tell(1);

    private void TellPopped() => Tell(2);

    private void TellSupervisorLevel() => Tell(3);

    private void TellEverUnlocked() => Tell(4);

    private void TellEvolved(MachineEvolveObject changed) => Tell(5);

    private void TellLevel(MachineUpgradableObject changed) => Tell(6);

    private void TellHighestPrestige() => Tell(7);
}
