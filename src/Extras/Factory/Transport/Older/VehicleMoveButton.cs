using Engine;

/// <summary>Shows while vehicles sleep, and wakes them.</summary>
public sealed class VehicleMoveButton : SceneComponent
{
    [Needed] public AVehicleGroup group = null!;
    [Needed] public SceneObject button = null!;

    public void Press() => group.OnUserTriggerMove();

    protected override void OnUpdate() => button.Active = group.HasSleepingVehicle;
}
