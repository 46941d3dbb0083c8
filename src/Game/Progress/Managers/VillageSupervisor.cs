using Engine;

[DeclaredOnly]
public sealed class VillageSupervisor : Supervisor;
