namespace Varrow.Idle;

/// <summary>Lets bindings read the world that the player sees, and its currencies by name: <c>on=Gold</c>.</summary>
public sealed class WorldDataProvider : ADataProvider
{
    private static readonly string[] Filters = Enum.GetNames<World.ChangeFlag>();

    private readonly Listening _toWorld = new();

    /// <summary>The one whose changes are passed on.</summary>
    public World? World { get; private set; }

    public override IReadOnlyList<string> BindingFilters => Filters;

    public override Type GetDataType() => typeof(World);

    public override object? GetData() => World ?? World.Shown;

    /// <summary>Shows a world until the player comes to another one.</summary>
    public void SetWorld(World? world)
    {
        _toWorld.End();
        World = world;
        _toWorld.Begin(world?.OnChanged, (_, flags) => TriggerChanged(flags));
        TriggerChangedAll();
    }

    public void ResetWorld() => SetWorld(World.Shown);

    protected override void OnEnabled()
    {
        this.Listen(GameplayVariables.Instance.OnActiveWorldChanged, ResetWorld);
        ResetWorld();
    }

    protected override void OnDisabled() => SetWorld(null);
}
