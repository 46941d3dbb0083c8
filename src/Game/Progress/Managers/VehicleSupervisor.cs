using Engine;

[DeclaredOnly]
public sealed class VehicleSupervisor : Supervisor;
