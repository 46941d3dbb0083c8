using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Composition;

namespace Brackwen.TransportFeature;

/// <summary>A fleet: transporters with the same work.</summary>
public interface ITransport2Group : IGameContent
{
    Transport2GroupType GroupType { get; }

    /// <summary>Whether the player has the fleet at all.</summary>
    IUnlockable Unlockable { get; }

    /// <summary>All vehicles, in the order in which they come into service.</summary>
    IReadOnlyList<ITransporter2> Transporters { get; }

    ITransport2OperationConfig OperationConfig { get; }

    Transport2GroupManagementModule ManagementModule { get; }

    Transport2GroupVisualConfig? VisualConfig { get; }
}

/// <summary>Something that drives packages from place to place.</summary>
public interface ITransporter2
{
    /// <summary>Whether the vehicle is in service.</summary>
    IBoolWithSet IsUnlocked { get; }

    /// <summary>Holds what the vehicle carries.</summary>
    IStorage2 Storage { get; }

    ITransporter2VisualConfig? VisualConfig { get; }
}

/// <summary>Tells what it loads.</summary>
public interface ITransporter2WithTransferCallbacks : ITransporter2
{
    CallbackList<ITransporter2, IPackage2> OnPackagePop { get; set; }
    void InvokePackagePop(IPackage2 package);
}

public interface ITransporter2VisualConfig
{
    ISupplySelector<SceneObject> ModelSupply { get; }
}

public enum Transport2GroupType
{
    None = 0,

    /// <summary>All fleets of this type are shown as one.</summary>
    PermanentSellingForklift = 10,
}

public enum FleetTask
{
    /// <summary>Brings logs to the factory.</summary>
    Forest,

    /// <summary>Belongs to the factory for good, whatever else it does.</summary>
    Factory,

    /// <summary>Brings wood to the workshop.</summary>
    Workshop,

    /// <summary>Brings goods to where they are sold.</summary>
    Selling,

    /// <summary>Takes them to the customers.</summary>
    Delivery,
}

public enum Transport2ActionType { Pop = 0, Push = 1, MoveToRest = 2 }

/// <summary>What a transporter is to do next.</summary>
/// <param name="Storage">Null on the way to its place of rest.</param>
/// <param name="PackageFilter">Only these packages; null for all.</param>
/// <param name="ActionVolumeLimit">The last package may exceed it.</param>
public readonly record struct Transporter2Instruction(
    ITransporter2 Transporter, IStorage2? Storage, Transport2ActionType ActionType, IPackage2Filter? PackageFilter = null,
    int? ActionCountLimit = null, double? ActionVolumeLimit = null);

/// <summary>A transporter has been told what to do; it has not begun.</summary>
public readonly record struct Transport2BroadcastData_TransporterInstruction(ITransporter2 Transporter, Transporter2Instruction Instruction)
    : IBroadcastData;

/// <summary>A transporter has tried to unload a package.</summary>
public sealed record Transporter2VMBroadcastData_PushPackageComplete(IPackage2 Package, Transporter2VM TransporterVM) : IBroadcastData;

public sealed class Transporter2 : AssetContentSaveless, ITransporter2WithTransferCallbacks
{
    [Needed] public Storage2 storage = null!;

    public Transporter2VisualConfig? visualConfig;

    [Reset] private readonly BasicBool _isUnlocked = new();

    public CallbackList<ITransporter2, IPackage2> OnPackagePop { get; set; } = new();

    public IBoolWithSet IsUnlocked => _isUnlocked;

    public IStorage2 Storage => storage;

    public ITransporter2VisualConfig? VisualConfig => visualConfig;

    public void InvokePackagePop(IPackage2 package) => OnPackagePop.Invoke(this, package);
}

public sealed class Transporter2VisualConfig : AssetContentSaveless, ITransporter2VisualConfig
{
    public SupplySelector<SceneObject> modelSupply = new();

    public ISupplySelector<SceneObject> ModelSupply => modelSupply;
}

/// <summary>What lists say about a fleet.</summary>
public sealed class Transport2GroupVisualConfig : AssetContentSaveless
{
    public StringCSO? groupName;
    public StringCSO? description;
    public Sprite? picture;

    public StringCSO? GroupName => groupName;

    public StringCSO? Description => description;

    public Sprite? Picture => picture;
}
