using Brackwen.PackageFeature;

namespace Brackwen.MachineFeatureV2;

/// <summary>Tells everyone what a machine does.</summary>
public interface IMachineActionModule
{
    void SendProduceAction(IPackage2 package);
    void SendProcessAction();
}
