using Engine;
using OstrelExtra.DataArchitecture;

namespace Varrow.Idle;

/// <summary>Shows something of the world that the player is in, and goes on to the next one with them.</summary>
public abstract class ACurrentWorldView : ADataProvider, IDataHolder
{
    /// <summary>Raised when another world may be shown.</summary>
    public DesignerEvent<World?>? onWorldSet;

    public World? World { get; private set; }

    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => BindingFilters;

    public bool IsMainWorld => World?.Index == 0;

    public bool IsEventWorld => World?.IsEventWorld == true;

    public void ResetWorld() => SetWorld(World.Shown);

    public void SetWorld(World? world)
    {
        BeforeWorldSwitch();
        World = world;
        AfterWorldSwitch();
        TriggerChangedAll();
        onWorldSet?.Invoke(World);
    }

    /// <summary>Tells bindings, and those who copy values.</summary>
    public sealed override void TriggerChanged(int mask)
    {
        base.TriggerChanged(mask);
        OnDataChanged?.Invoke(mask);
    }

    protected override void OnEnabled()
    {
        this.Listen(GameplayVariables.Instance.OnActiveWorldChanged, ResetWorld);
        ResetWorld();
    }

    protected virtual void BeforeWorldSwitch() { }

    protected virtual void AfterWorldSwitch() { }
}
