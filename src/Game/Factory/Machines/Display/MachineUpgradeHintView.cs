using Brackwen.MachineFeatureV2.Upgradable;
using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>Tells that a machine can be made better now. Only a few do at a time: where the money brings most.</summary>
public sealed class MachineUpgradeHintView : View<IMachineData_2025>
{
    private const int Most = 3;

    [RunState] private static readonly List<MachineUpgradeHintView> All = [];

    private bool _bringsBonus;

    /// <summary>What the next purchase adds to the income for each coin; 0 if the player can't have it.</summary>
    private double _worth;

    public bool IsShown { get; private set; }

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
        Listen(data.UnlockModule.IsUnlocked, Weigh);
        Listen(data.UpgradeModule.CashIncomeUpgradable.CanUpgrade, Weigh);
        Listen(Updater.Every(1), Weigh);
        Weigh();
        Choose();
    }

    /// <summary>Where the money lasts until the next bonus, all levels until there count together: those between bring next to nothing.</summary>
    private void Weigh()
    {
        MachineUpgradableObject income = Data!.UpgradeModule.CashIncomeUpgradable;
        (bool brought, double worth) = (_bringsBonus, _worth);
        (_bringsBonus, _worth) = (false, 0);
        if (Data.UnlockModule.IsUnlocked.Value && !income.MaxUpgraded && income.CanUpgrade.Value)
        {
            int? bonus = Data.UpgradeModule.BonusInReach;
            int level = bonus ?? income.CurrentLevel;
            double growth = income.GetLevelValue(level)!.Value / income.Number_CurrentLevelValue.Value - 1;
            (_bringsBonus, _worth) = (bonus != null, Data.ParametersModule.IncomePerMinute * growth / Math.Max(income.GetPriceUpTo(level), 1));
        }
        if ((brought, worth) != (_bringsBonus, _worth)) Choose();
    }

    private static void Choose()
    {
        // Whoever bought a level that is worth less than a bonus could no longer pay for that.
        double bonus = All.Where(static hint => hint._bringsBonus).Select(static hint => hint._worth).DefaultIfEmpty().Max();
        HashSet<MachineUpgradeHintView> best =
        [
            .. All.Where(hint => hint._worth > 0 && (hint._bringsBonus || hint._worth > bonus)).OrderByDescending(static hint => hint._worth).Take(Most),
        ];
        foreach (MachineUpgradeHintView hint in All)
        {
            bool isShown = best.Contains(hint);
            if (hint.IsShown == isShown) continue;
            hint.IsShown = isShown;
            hint.TriggerChanged_Dynamic();
        }
    }
}
