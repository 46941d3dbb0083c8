using Brackwen.PackageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SmartSpawner;

namespace Brackwen.StorageFeature;

/// <summary>How packages lie in a storage.</summary>
public sealed class Storage2VisualConfig : AssetContentSaveless
{
    /// <summary>Shows the whole storage in a list of storages.</summary>
    public SupplySelector<View<IStorage2>> modelSupply = new();

    /// <summary>Puts a fixed number of packages beside each other, instead of as many as the width has room for.</summary>
    public bool rowByCount = true;

    public int countPerRow = 3;
    public double maxRowWidth = 4.5;

    /// <summary>The distance from one column to the next.</summary>
    public float xDistance = 1.9f;

    /// <summary>Between two packages on top of each other.</summary>
    public float ySpacing = 0.2f;

    /// <summary>Piles look full from there on: what else comes disappears in their top layer.</summary>
    public float maxHeight = float.PositiveInfinity;

    public ISupplySelector<View<IStorage2>> ModelSupply => modelSupply;
    public bool RowByCount => rowByCount;
    public int CountPerRow => countPerRow;
    public double MaxRowWidth => maxRowWidth;
    public float XDistance => xDistance;
    public float YSpacing => ySpacing;
}

/// <summary>Where a package lies in the world.</summary>
public readonly record struct Positioning(Vector3 Position, Quaternion Rotation, Vector3 Scale);

/// <summary>Decides where the packages of a storage lie.</summary>
public interface IStorage2ViewPackagePositioner
{
    /// <summary>Adds one place for each package, in their order.</summary>
    void CalculatePositionings(IReadOnlyList<IPackage2> packages, ICollection<Positioning> positionings);

    /// <summary>Draws the shadow of the packages that were last asked for.</summary>
    void UpdateShadow(IReadOnlyList<IPackage2> packages);
}

/// <summary>Tells vehicles where a package of the storage is seen, and where another one would lie.</summary>
public interface IStorage2ViewTransportHelper
{
    IStorage2? Storage { get; }

    IStorage2ViewPackagePositioner? PackagePositioner { get; }

    /// <summary>False for a package that is not shown here.</summary>
    bool TryGetPackageTransform(IPackage2 package, out Transform? transform);
}

public sealed class IStorage2View : View<IStorage2>;

/// <summary>Feeds a list with all packages.</summary>
public sealed class IStorage2View_Packages : View<IStorage2>
{
    private bool _markChanged;

    public IReadOnlyList<IPackage2>? Packages => Data?.Packages;

    public void TryRefreshPackages()
    {
        if (!_markChanged) return;
        _markChanged = false;
        TriggerChanged_List();
    }

    protected override void Follow(IStorage2 data) => Listen(data.OnPackagesChanged, () => _markChanged = true);

    protected override void OnUpdate() => TryRefreshPackages();
}

/// <summary>Feeds a list with the first packages, so that it never grows long.</summary>
public sealed class IStorage2View_PackagesLimited : View<IStorage2>
{
    public int maxPackages = 100;

    private readonly List<IPackage2> _packages = [];
    private bool _markChanged;

    public IReadOnlyList<IPackage2> Packages => _packages;

    public void TryRefreshPackages()
    {
        if (!_markChanged || Data == null) return;
        _markChanged = false;
        _packages.Clear();
        foreach (IPackage2 package in Data.Packages)
        {
            if (_packages.Count >= maxPackages) break;
            if (!_packages.Contains(package)) _packages.Add(package);
        }
        TriggerChanged_List();
    }

    protected override void Follow(IStorage2 data)
    {
        Listen(data.OnPackagesChanged, () => _markChanged = true);
        EndWith(_packages.Clear);
        _markChanged = true;
        TryRefreshPackages();
    }

    protected override void OnUpdate() => TryRefreshPackages();
}

public sealed class IStorage2View_TransportHelper : View<IStorage2>, IStorage2ViewTransportHelper
{
    /// <summary>Says which of the next two shows the packages.</summary>
    public SpawnerMode mode;
    public IStorage2View_Spawner? spawner;
    public SmartListSpawner? smartListSpawner;
    public IStorage2ViewPackagePositioner? packagePositioner;

    public enum SpawnerMode { CustomSpawner = 0, SmartListSpawner = 1 }

    public IStorage2? Storage => Data;

    public IStorage2ViewPackagePositioner? PackagePositioner => packagePositioner;

    public bool TryGetPackageTransform(IPackage2 package, out Transform? transform)
    {
        transform = mode switch
        {
            SpawnerMode.CustomSpawner => spawner.OrNull()?.FindView(package)?.Transform,
            SpawnerMode.SmartListSpawner => (smartListSpawner.OrNull()?.DataToView.GetValueOrDefault(package) as SceneComponent)?.Transform,
            _ => null,
        };
        return transform != null;
    }
}

public sealed class IStorage2PointerView : View<IStorage2Pointer>
{
    public IStorage2? Storage => Data?.Storage;
}

/// <summary>Where vehicles stand to serve a place.</summary>
public sealed class IStorage2PointerView_PointerPositioningProvider : View<IStorage2Pointer>
{
    [Needed] public Transform popPositioning = null!;
    [Needed] public Transform pushPositioning = null!;

    public Transform PopPositioning => popPositioning;
    public Transform PushPositioning => pushPositioning;
    public IStorage2? Storage2 => Data?.Storage;
}

public class Storage2SetView : View<Storage2Set>;

/// <summary>Feeds a list with all storages of a set, each with its own look.</summary>
public sealed class Storage2SetView_StoragesSupply : Storage2SetView
{
    private readonly List<(object, ISupplySelector<IView>)> _spawnDatas = [];

    public IReadOnlyList<(object, ISupplySelector<IView>)> SpawnDatas => _spawnDatas;

    protected override void OnSetup()
    {
        base.OnSetup();
        foreach (IStorage2 storage in Data?.Storages ?? [])
            if (storage.VisualConfig is { } config) _spawnDatas.Add((storage, config.ModelSupply));
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        _spawnDatas.Clear();
    }
}

/// <summary>Lines up what a list has made, around the middle of a place.</summary>
public sealed class SpacingGeneralHandler : SceneComponent, ISpawnerGeneralHandler
{
    [Needed] public Transform root = null!;
    public float spacing;

    void ISpawnerGeneralHandler.AfterSpawn(ISmartSpawner spawner)
    {
        if (spawner is not ASmartListSpawner { Views: var views }) return;
        for (int i = 0; i < views.Count; i++)
            (views[i] as SceneComponent)?.Transform.SetPlace(root.PointToWorld(new(spacing * (i - views.Count * 0.5f + 0.5f), 0, 0)), Quaternion.Identity);
    }
}
