using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>To whom and what a machine belongs.</summary>
public interface IMachineAssociationModule
{
    World? World { get; }
}
