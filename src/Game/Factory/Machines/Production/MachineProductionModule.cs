using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>What a machine makes, and out of what.</summary>
public interface IMachineProductionModule
{
    IStorage2? InputStorage { get; }
    IStorage2? OutputStorage { get; }

    /// <summary>What lies in the machine.</summary>
    IStorage2? MachineStorage { get; }
    IEnumerable<IStorage2> AllStorages { get; }
    INumber ProcessDuration { get; }
    INumber ProcessThreadsCount { get; }
    PackageMapping? InputPackageMapping { get; }
    PackageMapping? ProductionPackageMapping { get; }

    /// <summary>Packages taken in.</summary>
    INumber PushedCount { get; }

    /// <summary>Packages done with.</summary>
    INumber PoppedCount { get; }
    int OutputsPerProcess { get; }
    event Action<IMachineProductionModule, IPackage2> OnProduced;
    event Action<IMachineProductionModule> OnProcessComplete;
    event Action<IMachineProductionModule> OnInputOutputStoragesChanged;
    void SetInputOutputStorages(IStorage2? input, IStorage2? output);
}
