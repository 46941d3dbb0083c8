using Engine;
using GameFrameworkV1;

/// <summary>The managers of a world.</summary>
[DeclaredOnly]
public sealed class SupervisorManager : AssetContent
{
    public IReadOnlyList<Supervisor> AllSupervisors => [];

    /// <summary>Collects diamonds; players with a subscription are given the card.</summary>
    public LegendarySupervisor? LegendSup_DiamondCollect => null;
}
