using Engine;
using OstrelExtra.Pathing;

/// <summary>Lets a vehicle be heard while it drives.</summary>
public sealed class DrivingSound : SceneComponent
{
    [Needed] public NodeMover mover = null!;
    [Needed] public WorldSound sound = null!;

    protected override void OnUpdate() => sound.Run(mover.IsMoving);
}
