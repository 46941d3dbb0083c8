using Engine;
using OstrelExtra.Pathing;

namespace Brackwen.TransportFeature;

/// <summary>Moves the legs of an animal only while it walks.</summary>
public sealed class WalkingLegs : SceneComponent
{
    [Needed] public StateAnimator legs = null!;

    private SimpleMover? _mover;

    protected override void OnEnabled() => _mover = GetInParents<SimpleMover>();

    protected override void OnUpdate() => legs.Speed = _mover is { IsMoving: true } ? 1 : 0;
}
