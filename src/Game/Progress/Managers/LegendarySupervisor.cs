using Engine;

[DeclaredOnly]
public sealed class LegendarySupervisor : Supervisor;
