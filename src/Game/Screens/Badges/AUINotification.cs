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

    /// <summary>For what changes often.</summary>
    public void RebindDynamic() => TriggerChanged("dynamic");

    public void ResetAll()
    {
        ResetListeners(true, false);
        World = GameplayVariables.Instance.GetActiveWorld();
        OnWorldSet();
        ResetListeners(true, true);
        RebindAll();
    }

    protected override void OnEnabled()
    {
        this.Listen(GameplayVariables.Instance.OnActiveWorldChanged, ResetAll);
        ResetAll();
    }

    protected override void OnDisabled() => ResetListeners(true, false);

    /// <summary>Gathers what the badge needs from the new world.</summary>
    protected virtual void OnWorldSet() { }

    /// <summary>Removes the badge's listeners from the world's features, then adds them.</summary>
    protected virtual void ResetListeners(bool remove, bool add)
    {
        if (remove) _listening.End();
        if (add && World is { } world) Follow(world, _listening);
    }

    /// <summary>Listens to whatever can change the badge, for as long as it shows that world.</summary>
    protected virtual void Follow(World world, Listening listening) { }
}
