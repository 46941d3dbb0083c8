using Engine;

/// <summary>Shows while vehicles sleep, and wakes them.</summary>
public sealed class VehicleMoveButton : SceneComponent
{
    public List<AVehicleGroup> groups = [];
    [Needed] public SceneObject button = null!;

    public void Press() => groups.ForEach(static group => group.OnUserTriggerMove());

    protected override void OnUpdate() => button.Active = groups.Exists(static group => group.HasSleepingVehicle);
}
