using Varrow;
using Varrow.Idle;

/// <summary>
/// The badge of a button on the main screen. It follows the world that the player sees, reckons a few values from its features,
/// and tells bindings when they have changed.
/// </summary>
public abstract class AUINotification : ADataProvider
{
    private static readonly string[] Filters = ["default", "dynamic"];

    private readonly Listening _listening = new();

    /// <summary>Null while there is none; then there is nothing to show.</summary>
    public World? World { get; private set; }

    public override IReadOnlyList<string> BindingFilters => Filters;

    public void RebindAll() => TriggerChangedAll();

    /// <summary>Refreshes only what is bound to the often changing parts.</summary>
    public void RebindDynamic() => TriggerChanged("dynamic");

    public void ResetAll()
    {
        _listening.End();
        World = World.Shown;
        OnWorldSet();
        if (World != null) Follow(World, _listening);
        RebindAll();
    }

    protected override void OnEnabled()
    {
        this.Listen(GameplayVariables.Instance.OnActiveWorldChanged, ResetAll);
        ResetAll();
    }

    protected override void OnDisabled() => _listening.End();

    /// <summary>Gathers what the badge needs from the new world.</summary>
    protected virtual void OnWorldSet() { }

    /// <summary>Listens to whatever can change the badge, for as long as it shows that world.</summary>
    protected virtual void Follow(World world, Listening listening) { }
}
