using Engine;
using GameFrameworkV1;

/// <summary>The managers of a world.</summary>
[DeclaredOnly]
public sealed class SupervisorManager : AssetContent
{
    public IReadOnlyList<Supervisor> AllSupervisors => [];
}
