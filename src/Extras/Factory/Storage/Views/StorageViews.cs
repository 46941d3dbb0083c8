using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SmartSpawner;

namespace Brackwen.StorageFeature;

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
