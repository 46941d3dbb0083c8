using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>The player comes into a world.</summary>
public sealed class WorldActivatedTriggerCSO : TriggerCSO
{
    /// <summary>In place of the one that this belongs to.</summary>
    public World? customTargetWorld;

    public World? TargetWorld => customTargetWorld ?? WorldIfAny;

    protected override void DoBegin()
    {
        base.DoBegin();
        if (TargetWorld is { } world) Listen(world.OnActivationChanged, OnActivationChanged);
    }

    private void OnActivationChanged(World world)
    {
        if (world.Activated) BeginTrigger();
    }
}
