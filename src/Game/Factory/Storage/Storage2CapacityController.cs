using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.StorageFeature;

/// <summary>Says how much the storages that belong together can hold.</summary>
[DeclaredOnly]
public sealed class Storage2CapacityController : AssetContentSaveless
{
    public DoubleCSO? CapacityAddValue => null;

    public void AssignStorageSupervisorParams(IParameter baseCapacity, IParameter baseMaxCapacity) { }
}
