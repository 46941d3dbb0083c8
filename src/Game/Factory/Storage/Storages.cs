using Brackwen.PackageFeature;
using KZRA.Core.CallbackLists;
using Varrow.Idle;

namespace Brackwen.StorageFeature;

/// <summary>
/// A place where packages wait. It refuses nothing by itself: whoever moves packages asks both places'
/// <see cref="TransactionSolver"/>, takes them out of the one, and puts them into the other.
/// </summary>
public interface IStorage2
{
    IReadOnlyList<IPackage2> Packages { get; }

    double FilledVolume { get; }
    double MaxVolume { get; }

    int FilledCount { get; }
    int MaxCount { get; }

    StorageParameters? Parameters { get; }

    Storage2VisualConfig? VisualConfig { get; }

    IStorage2TransactionSolver TransactionSolver { get; }

    /// <summary>Raised after every change, also one that left all as it was.</summary>
    CallbackList<IStorage2> OnPackagesChanged { get; set; }

    CallbackList<IStorage2, IReadOnlyList<IPackage2>> OnPackagesAdded { get; set; }

    CallbackList<IStorage2> OnCapacityChanged { get; set; }

    void AddPackages(IReadOnlyList<IPackage2> packages);

    /// <summary>Takes packages out without destroying them.</summary>
    void RemovePackages(IReadOnlyList<IPackage2> packages);

    /// <summary>Destroys all packages that are not among these.</summary>
    void ReplacePackages(IReadOnlyList<IPackage2> packages);

    void ClearAndDestroyPackages();
}

public interface IStorage2SaveLoad : IStorage2
{
    /// <summary>The last moment to change what was saved, before it counts.</summary>
    CallbackList<IStorage2SaveLoad> OnPackagesLoaded { get; set; }
}

/// <summary>What may go in and out of a storage.</summary>
public interface IStorage2TransactionSolver
{
    bool CanPush(IStorage2 storage, IPackage2 package);
    bool CanPop(IStorage2 storage, IPackage2 package);
}

/// <summary>Leads to a storage, which can be exchanged.</summary>
public interface IStorage2Pointer
{
    IStorage2? Storage { get; }

    CallbackList<IStorage2Pointer> OnStorageChanged { get; set; }

    /// <param name="storage">Null for the one that it began with.</param>
    void SetStorage(IStorage2? storage);
}

/// <summary>What a vehicle does at a storage.</summary>
[Flags]
public enum Storage2Action { Push = 1, Pop = 2 }
