/*
 * Sums up the player's progress in the event as short text and sends its start, milestones and
 * finish to Analytics. The text is built anew on each call from the world's machines and the
 * score. ReportMilestone serves the join, as number 0, and then OnMilestonesReached, once for each
 * number not yet reported.
 */
using System.Globalization;
using Brackwen.MachineFeatureV2;
using Varrow;

// What the makers hear: how far players come, and with which machines.
public sealed partial class WorldGameEvent
{
    private const int MostMachines = 5;

    private IEnumerable<IMachineData_2025> BestMachines => world?.ContentReferencing.MachineSystem.GetMainMachines_Unlocked_OrderByIncome().Reverse() ?? [];

    /// <summary>The best machine and what it earns.</summary>
    public string GetConciseProgressString() => BestMachines.FirstOrDefault() is { } best ? Describe(best) : "";

    public string GetFullProgressString()
    {
        if (world == null) return "";
        string progress = $"tRV:{Mediation.WatchVideoCount}|Mil:{CurrMileIndex}|CaAq:{Write(CashAcquired)}"
            + $"|Fac:{Write(world.Parameters.ProcessEarning.Value)}"
            + $"|M:{string.Join(';', BestMachines.Take(MostMachines).Select(DescribeFully))}";
        // Without a join time the difference would be the whole clock value.
        return LiveData.ServerJoinTime > 0 ? $"PlT:{Write(GameEventLiveData.CurrentTime - LiveData.ServerJoinTime)}|{progress}" : progress;
    }

    private static string DescribeFully(IMachineData_2025 machine)
    {
        string text = $"{Describe(machine)}/m{machine.UpgradeModule.CashIncomeUpgradable.CurrentLevel}";
        return machine.AssociationModule.Supervisor_Production?.GrowthModule is { } manager ? $"{text}/s{manager.ActualLevel.Value}" : text;
    }

    private static string Describe(IMachineData_2025 machine) =>
        $"{machine.AssociationModule.Group?.LocalDevID}{machine.InfoModule.LocalDevID}={Write(machine.ParametersModule.ProcessEarning.Value)}";

    /// <summary>
    /// Keeps one digit and the power of ten, so 1234 becomes 1E3.
    /// </summary>
    private static string Write(double number) => number.ToString("0E0", CultureInfo.InvariantCulture);

    private void ReportJoin()
    {
        Analytics.OnLteStarted(world!);
        ReportMilestone(0);
    }

    private void ReportMilestone(int number)
    {
        Analytics.OnLteProgress_New(this, number);
        // Without the check for 0, a join while no milestones are known would count as a finish,
        // since MilestoneCount is 0 too.
        if (number > 0 && number == MilestoneCount) Analytics.OnLteFinished_New(this);
    }
}
