using Engine;
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>The manager of a fleet.</summary>
[DeclaredOnly]
public sealed class VehicleSupervisor : Supervisor
{
    public SupervisorV2.SupervisorBehavior_VehicleEffect? VehicleEffect => null;
}

namespace SupervisorV2
{
    /// <summary>What a manager does for his fleet.</summary>
    [DeclaredOnly]
    public sealed class SupervisorBehavior_VehicleEffect : AssetContent
    {
        public IBool CanAutoMove => ConstantBool.False;

        public IParameter? CapacityParam => null;

        public IParameter? MaxCapacityParam => null;

        public IParameter? SpeedMultParam => null;
    }
}
