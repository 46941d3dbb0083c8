using Engine;
using GameFrameworkV1;
using SmartSpawner;
using Varrow;
using Varrow.Idle;

public enum MainUIElementLocation
{
    None = 0,
    TopLeft = 1,
    TopRight = 2,
    BottomLeft = 3,
    BottomRight = 4,
    BottomCenterFromRight = 5,
    OrderFever = 10,
    TopRightLower = 20,
}

/// <summary>A button or the like that a feature puts on the main screen.</summary>
public sealed class MainUIElementCSO : AssetContentSaveless
{
    public WorldSelector selfInjectWorldSelector = new();

    /// <summary>In these it shows when the selector names none.</summary>
    public List<World> worlds = [];

    public MainUIElementLocation location;

    /// <summary>The content that the view is set up with.</summary>
    public AuthoredAsset? viewData;

    /// <summary>A template with a view.</summary>
    [Needed] public EngineObject viewPrefab = null!;

    /// <summary>Among those of the same location; the lowest comes first.</summary>
    public int order;

    public MainUIElementLocation Location => location;
    public AuthoredAsset? ViewData => viewData;
    public int Order => order;

    /// <summary>Where it is told to, and always in the world that it belongs to.</summary>
    public bool ShouldShowInWorld(World world) =>
        (selfInjectWorldSelector.GetWorld() is { } selected ? selected == world : worlds.Contains(world)) || WorldIfAny == world;
}

/// <summary>Two features at one place of a world would stand in an order that nobody chose.</summary>
public sealed class PlacesBesideTheWorldAreTakenOnce : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (var same in content.Things.Where(static thing => thing.Thing is MainUIElementCSO { IsTemplate: false }).GroupBy(PlaceOf))
            foreach (AuthoredThing second in same.Skip(1)) content.Complain(second, $"{same.First().Thing} stands at the same place beside the world");
    }

    private static (string World, MainUIElementLocation, int) PlaceOf(AuthoredThing thing)
    {
        MainUIElementCSO element = (MainUIElementCSO)thing.Thing;
        return (thing.AtUse.File.Split('/')[1], element.Location, element.Order);
    }
}

/// <summary>Shows the elements of a world that belong to one place of the screen.</summary>
public sealed class MainUIElementSpawner : LifeCycleView<World>, ISpawnerTargetProvider
{
    [Needed] public SmartListSpawner spawner = null!;
    public MainUIElementLocation location;
    [Needed] public Transform spawnRoot = null!;

    private readonly Dictionary<object, EngineObject> _prefabs = [];

    public List<MainUIElementCSO> Elements { get; } = [];

    public List<AuthoredAsset?> Datas { get; } = [];

    bool ISpawnerTargetProvider.ShouldProvidePrefabFor(ISmartSpawner asking, object? data, int index) => data != null && _prefabs.ContainsKey(data);

    bool ISpawnerTargetProvider.ShouldProvideParentFor(ISmartSpawner asking, object? data, int index) => true;

    EngineObject? ISpawnerTargetProvider.ProvidePrefab(ISmartSpawner asking, object? data, int index) => CommonSpawnerModule.ViewOn(_prefabs[data!]);

    Transform ISpawnerTargetProvider.ProvideParent(ISmartSpawner asking, object? data, int index) => spawnRoot;

    protected override void DoOnSetup()
    {
        Clear();
        IEnumerable<MainUIElementCSO> all = ContentSearch.All<MainUIElementCSO>().Where(element => element.Location == location);
        foreach (MainUIElementCSO element in all.Where(element => Data is { } world && element.ShouldShowInWorld(world)).OrderBy(static element => element.Order))
        {
            Elements.Add(element);
            Datas.Add(element.ViewData);
            if (element.ViewData is { } data) _prefabs[data] = element.viewPrefab;
        }
        spawner.SmartSpawn(Datas);
    }

    protected override void DoOnTearDown()
    {
        spawner.SmartDespawn();
        Clear();
    }

    private void Clear()
    {
        Elements.Clear();
        Datas.Clear();
        _prefabs.Clear();
    }
}
