/*
 * Passes true to the sound while the mover found on enabling moves and isn't stuck, false without
 * a mover.
 */
using Engine;
using OstrelExtra.Pathing;

/// <summary>Lets a vehicle hum while it drives.</summary>
public sealed class MotorSound : SceneComponent
{
    [Needed] public WorldSound sound = null!;

    private SimpleMover? _mover;

    protected override void OnEnabled() => _mover = GetInParents<SimpleMover>();

    protected override void OnUpdate() => sound.Run(_mover is { IsMoving: true, IsMovingButStuck: false });
}
