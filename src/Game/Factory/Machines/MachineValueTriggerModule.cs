using GameFrameworkV1;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>What conditions can watch of a machine.</summary>
public interface IMachineValueTriggerModule
{
    IValueTrigger ValueTrigger { get; }
}

/// <summary>An asset, so that conditions can refer to it.</summary>
public sealed class MachineValueTriggerModule : Engine.AuthoredAsset, IMachineValueTriggerModule, IValueTrigger, IMachineModule
{
    private static readonly string[] Names =
        ["Unlocked", "PushedCount", "PoppedCount", "SupervisorLevel", "HasEverUnlocked", "EvolveStage", "Level", "HighestPrestigeUnlocked"];

    private readonly Listening _listening = new();
    private IMachineData_2025 _machineData = null!;

    public event Action<int, double>? ValueChanged;

    public IValueTrigger ValueTrigger => this;

    public IReadOnlyList<string> CategoryNames => Names;

    private INumber? SupervisorLevel => _machineData.AssociationModule.Supervisor_Production?.GrowthModule?.ActualLevel;

    public void Initialize(IMachineData_2025 machine) => _machineData = machine;

    public void Setup()
    {
        (IMachineUnlockModule unlock, IMachineUpgradeModule upgrade) = (_machineData.UnlockModule, _machineData.UpgradeModule);
        _listening.Begin(unlock.IsUnlocked, () => Tell(0));
        _listening.Begin(_machineData.ProductionModule.PushedCount, () => Tell(1));
        _listening.Begin(_machineData.ProductionModule.PoppedCount, () => Tell(2));
        _listening.Begin(SupervisorLevel, () => Tell(3));
        _listening.Begin(unlock.HasEverUnlocked, () => Tell(4));
        _listening.Begin(upgrade.MachineEvolveObject.OnEvolveIndexChanged, () => Tell(5));
        _listening.Begin(upgrade.CashIncomeUpgradable.OnCurrentLevelChanged, () => Tell(6));
        _listening.Begin(unlock.HighestPrestigeUnlocked, () => Tell(7));
    }

    public void Teardown() => _listening.End();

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

    private void Tell(int category) => ValueChanged?.Invoke(category, GetValue(category));
}
