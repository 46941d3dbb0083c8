using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Engine;
using Varrow;

/// <summary>Shows a machine without a yard in which one could tap it, and makes it better without coins.</summary>
public sealed class TourBench : SceneComponent
{
    private const int LevelsForLook = 25;

    [Needed] public MachineDataCSO machine = null!;

    public void Show() => SheetController.Open(machine.DisplayModule.DisplayUI.MachineSheetData);

    /// <summary>To the next of the levels with which it looks better.</summary>
    public void MakeFaster()
    {
        MachineUpgradableObject speed = machine.UpgradeModule.ProcessDurationUpgradable;
        speed.TrySetLevelIndex((speed.CurrentLevel / LevelsForLook + 1) * LevelsForLook - 1);
    }
}
