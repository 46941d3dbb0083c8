using Brackwen.MachineFeatureV2.Upgradable;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>Tells that a machine can be made better now. Only a few do at a time: where the money brings most.</summary>
public sealed class MachineUpgradeHintView : View<IMachineData_2025>
{
    private const int Most = 3;

    [RunState] private static readonly List<MachineUpgradeHintView> All = [];

    public bool IsShown { get; private set; }

    private MachineUpgradableObject Income => Data!.UpgradeModule.CashIncomeUpgradable;

    /// <summary>What a level adds to the income for each coin that it costs; 0 if the player can't have it.</summary>
    private double Worth
    {
        get
        {
            if (!Data!.UnlockModule.IsUnlocked.Value || Income.CurrentLevel >= Income.MaxLevel || !Income.CanUpgrade.Value) return 0;
            double growth = Income.Number_NextLevelValue.Value / Income.Number_CurrentLevelValue.Value - 1;
            double cost = Income.UpgradeCosts.FindAmount(CurrencyType_2025.Gold)?.Value ?? 1;
            return Data.ParametersModule.IncomePerMinute * growth / Math.Max(cost, 1);
        }
    }

    public void OpenSheet()
    {
        if (Data != null) SheetController.Open(Data.DisplayModule.DisplayUI.MachineSheetData);
    }

    protected override void Follow(IMachineData_2025 data)
    {
        All.Add(this);
        EndWith(() =>
        {
            All.Remove(this);
            Choose();
        });
        Listen(data.UnlockModule.IsUnlocked, Choose);
        Listen(data.UpgradeModule.CashIncomeUpgradable.CanUpgrade, Choose);
        Choose();
    }

    private static void Choose()
    {
        HashSet<MachineUpgradeHintView> best = [.. All.Where(static hint => hint.Worth > 0).OrderByDescending(static hint => hint.Worth).Take(Most)];
        foreach (MachineUpgradeHintView hint in All)
        {
            bool isShown = best.Contains(hint);
            if (hint.IsShown == isShown) continue;
            hint.IsShown = isShown;
            hint.TriggerChanged_Dynamic();
        }
    }
}
