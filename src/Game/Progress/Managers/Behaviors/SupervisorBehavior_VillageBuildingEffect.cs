using Engine;

namespace SupervisorV2;

/// <summary>Makes a house of the village earn more.</summary>
[DeclaredOnly]
public sealed class SupervisorBehavior_VillageBuildingEffect : SupervisorBehavior, ISupervisorBehavior_Main;
