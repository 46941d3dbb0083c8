using Engine;

[DeclaredOnly]
public sealed class ConstructionSupervisor : Supervisor;
