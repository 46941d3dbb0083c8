using Engine;

namespace Varrow.Idle;

/// <summary>Lets bindings read the world that the player sees, and its currencies by name: <c>on=Gold</c>.</summary>
public sealed class WorldDataProvider : SceneComponent, IDataProvider
{
    private static readonly string[] Filters = Enum.GetNames<World.ChangeFlag>();

    public event Action<IDataProvider, int, object?>? DataChanged;

    /// <summary>The one whose changes are passed on.</summary>
    public World? World { get; private set; }

    IReadOnlyList<string> IDataProvider.BindingFilters => Filters;

    public Type GetDataType() => typeof(World);

    public object? GetData() => World ?? GameplayVariables.Instance.GetActiveWorld();

    /// <summary>Until the player comes to another world.</summary>
    public void SetWorld(World? world)
    {
        if (World != null) World.OnChanged -= OnWorldChanged;
        World = world;
        if (World != null) World.OnChanged += OnWorldChanged;
        DataChanged?.Invoke(this, -1, GetData());
    }

    public void ResetWorld() => SetWorld(GameplayVariables.Instance.GetActiveWorld());

    protected override void OnEnabled()
    {
        GameplayVariables.Instance.OnActiveWorldChanged += ResetWorld;
        ResetWorld();
    }

    protected override void OnDisabled()
    {
        GameplayVariables.Instance.OnActiveWorldChanged -= ResetWorld;
        SetWorld(null);
    }

    private void OnWorldChanged(World world, int flags) => DataChanged?.Invoke(this, flags, GetData());
}
