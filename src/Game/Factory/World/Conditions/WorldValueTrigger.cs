using Varrow;
using Varrow.Idle;

/// <summary>Facts about the world that the player sees. Conditions can watch them, and screens show them.</summary>
public sealed class WorldValueTrigger : AScriptableValueTrigger, IDataProvider
{
    private static readonly string[] Filters = ["default"];
    private static readonly string[] Categories =
    [
        nameof(WorldIndex), nameof(IsEventWorld), nameof(HasPrestigeUI), nameof(HasMissionUI), nameof(HasMissionUIMini),
        nameof(HasNoAdsOffer), nameof(HasFirstPerson),
    ];

    public event Action<IDataProvider, int, object?>? DataChanged;

    public World? World { get; set; }

    /// <summary>−1 without a world.</summary>
    public int WorldIndex => World?.Index ?? -1;

    public bool IsMainWorld => World?.IsMainWorld ?? false;

    public bool IsEventWorld => World?.IsEventWorld ?? false;

    public bool HasPrestigeUI => !IsEventWorld;

    public bool HasMissionUI => !IsEventWorld;

    public bool HasMissionUIMini => IsEventWorld;

    public bool HasNoAdsOffer => !IsEventWorld;

    public bool HasFirstPerson => World?.HasFirstPerson ?? false;

    public override IReadOnlyList<string> CategoryNames => Categories;

    public IReadOnlyList<string> BindingFilters => Filters;

    public Type GetDataType() => GetType();

    public object GetData() => this;

    public override double GetValue(int category) => Categories.ElementAtOrDefault(category) switch
    {
        nameof(WorldIndex) => WorldIndex,
        nameof(IsEventWorld) => ToNumber(IsEventWorld),
        nameof(HasPrestigeUI) => ToNumber(HasPrestigeUI),
        nameof(HasMissionUI) => ToNumber(HasMissionUI),
        nameof(HasMissionUIMini) => ToNumber(HasMissionUIMini),
        nameof(HasNoAdsOffer) => ToNumber(HasNoAdsOffer),
        nameof(HasFirstPerson) => ToNumber(HasFirstPerson),
        _ => 0,
    };

    public override string GetDescription(int category, double value) => $"{GetValue(category)}";

    /// <summary>Lets it follow the player from world to world.</summary>
    public void Setup()
    {
        GameplayVariables.Instance.OnActiveWorldChanged -= OnWorldSwitched;
        GameplayVariables.Instance.OnActiveWorldChanged += OnWorldSwitched;
        OnWorldSwitched();
    }

    /// <summary>Tells of all facts, changed or not.</summary>
    public void SetWorld(World? world)
    {
        World = world;
        for (int category = 0; category < Categories.Length; category++) TellValue(category);
        DataChanged?.Invoke(this, -1, this);
    }

    private static double ToNumber(bool fact) => fact ? 1 : 0;

    private void OnWorldSwitched() => SetWorld(World.Shown);
}
