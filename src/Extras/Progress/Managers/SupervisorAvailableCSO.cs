/*
 * Turns the availability of a supervisor's unlockable into a game state, which is calculated again
 * whenever that flag changes.
 */
using Engine;
using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>A manager can be hired, or is there.</summary>
public sealed class SupervisorAvailableCSO : AGameStateCSO
{
    [Needed] public Supervisor supervisor = null!;

    private IBool IsAvailable => supervisor.GrowthModule.Unlockable.IsAvailable;

    protected override bool Calculate() => IsAvailable.Value;

    protected override void Follow() => Listen(IsAvailable, Refresh);
}
