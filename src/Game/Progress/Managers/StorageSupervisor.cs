using Engine;

[DeclaredOnly]
public sealed class StorageSupervisor : Supervisor;
