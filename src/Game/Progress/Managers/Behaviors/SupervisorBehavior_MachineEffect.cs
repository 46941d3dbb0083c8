using Engine;

namespace SupervisorV2;

/// <summary>Makes a machine earn more.</summary>
[DeclaredOnly]
public sealed class SupervisorBehavior_MachineEffect : SupervisorBehavior, ISupervisorBehavior_Main;
