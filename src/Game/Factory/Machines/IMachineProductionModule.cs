using Brackwen.StorageFeature;

namespace Brackwen.MachineFeatureV2;

/// <summary>What a machine makes.</summary>
public interface IMachineProductionModule
{
    /// <summary>What lies in the machine.</summary>
    IStorage2? MachineStorage { get; }
}
