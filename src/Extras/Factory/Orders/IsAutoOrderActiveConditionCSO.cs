/*
 * Mirrors the CanAutoOrder flag of the supervisor's storage effect: Calculate counts a missing
 * flag as false, and Follow ties Refresh to the flag's changes.
 */
using Engine;
using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>A manager takes orders by himself.</summary>
public sealed class IsAutoOrderActiveConditionCSO : AGameStateCSO
{
    [Needed] public StorageSupervisor storageSupervisor = null!;

    private IBool? CanAutoOrder => storageSupervisor.StorageEffect.CanAutoOrder;

    protected override bool Calculate() => CanAutoOrder?.Value == true;

    protected override void Follow() => Listen(CanAutoOrder, Refresh);
}
