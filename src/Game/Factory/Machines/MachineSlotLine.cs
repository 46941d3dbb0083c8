using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>Machines in a row, with storages between them.</summary>
[DeclaredOnly]
public sealed class MachineSlotLine : AssetContent
{
    public IReadOnlyList<IMachineSlot> MachineSlots => [];

    public IStorage2Pointer? InputStoragePointer => null;

    public IStorage2Pointer? OutputStoragePointer => null;
}
