using OstrelExtra.Composition;

namespace Varrow.Idle;

/// <summary>The player is in a world.</summary>
public sealed class WorldActivatedConditionCSO : BoolCSO
{
    /// <summary>In place of the world that the condition belongs to.</summary>
    public World? customTargetWorld;

    public World? TargetWorld => customTargetWorld ?? WorldIfAny;

    public override bool Value => TargetWorld?.Activated == true;

    protected override void DoBegin()
    {
        base.DoBegin();
        if (TargetWorld is { } world) Listen(world.OnActivationChanged, InvokeValueChanged);
    }
}
