/*
 * Marks the best and the worst earner among the unlocked machines and tells listeners when a mark
 * changes. The teller listens to each slot for a change of machine; that makes it reload its list
 * and listen anew to each machine's unlocking and earning, and either of these ranks them all
 * afresh. The result goes into the status object that each machine's display module holds. Ranking
 * begins in the constructor and goes on until Dispose ends both sets of listeners.
 */
using KZRA.Core.CallbackLists;

namespace Brackwen.MachineFeatureV2;

public enum MachineIncomeRankType
{
    None = 0,
    Worst = 1,
    Best = 10,
}

/// <summary>How a machine stands among the others.</summary>
public sealed class MachineIncomeRankingStatus
{
    public CallbackList<MachineIncomeRankingStatus> OnStatusTypeChanged { get; set; } = new();

    public MachineIncomeRankType StatusType { get; private set; }

    public void SetStatus(MachineIncomeRankType statusType)
    {
        // Rank sets a status on each cached machine at every change, so equal values must stop
        // here, or listeners would be called without news.
        if (statusType == StatusType) return;
        StatusType = statusType;
        OnStatusTypeChanged.Invoke(this);
    }
}

/// <summary>Finds out which machine earns the most and which the least, as long as there are two.</summary>
public sealed class MachineIncomeRankingTeller : IDisposable
{
    private readonly IMachineSystem _machineSystem;
    private readonly Listening _toPlaces = new(), _toMachines = new();
    private IMachineData_2025[] _cachedMachines = [];

    public MachineIncomeRankingTeller(IMachineSystem machineSystem)
    {
        _machineSystem = machineSystem;
        foreach (IMachineSlot slot in machineSystem.AllMachineSlots) _toPlaces.Begin(slot.AssociationModule.OnMachineChanged, FollowMachines);
        FollowMachines();
    }

    public void Dispose()
    {
        _toPlaces.End();
        _toMachines.End();
    }

    private void FollowMachines()
    {
        _toMachines.End();
        _cachedMachines = [.. _machineSystem.GetMainMachines_OfCurrentPrestige()];
        foreach (IMachineData_2025 machine in _cachedMachines)
        {
            _toMachines.Begin(machine.UnlockModule.IsUnlocked, Rank);
            _toMachines.Begin(machine.ParametersModule.ProcessEarning, Rank);
        }
        Rank();
    }

    private void Rank()
    {
        (IMachineData_2025? best, IMachineData_2025? worst, int unlocked) = (null, null, 0);
        foreach (IMachineData_2025 machine in _cachedMachines)
        {
            if (!machine.UnlockModule.IsUnlocked.Value) continue;
            unlocked++;
            // Strict comparison lets the first of equals keep its rank: with earnings 5, 5 and 3
            // the first is best and the third worst. With 5 and 5 the first is both.
            if (best == null || GetEarning(machine) > GetEarning(best)) best = machine;
            if (worst == null || GetEarning(machine) < GetEarning(worst)) worst = machine;
        }
        // One alone is neither.
        if (unlocked < 2) (best, worst) = (null, null);
        foreach (IMachineData_2025 machine in _cachedMachines)
        {
            // Best is asked before Worst, so a machine that is both shows as Best. Locked machines
            // get None.
            machine.DisplayModule.IncomeRankingStatus.SetStatus(
                machine == best ? MachineIncomeRankType.Best : machine == worst ? MachineIncomeRankType.Worst : MachineIncomeRankType.None);
        }
    }

    private static double GetEarning(IMachineData_2025 machine) => machine.ParametersModule.ProcessEarning.Value;
}
