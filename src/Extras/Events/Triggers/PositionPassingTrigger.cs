using Engine;

namespace OstrelExtra;

/// <summary>Tells when an object passes a point: it comes no nearer any more, and is near enough.</summary>
public sealed class PositionPassingTrigger : SceneComponent
{
    public float radius = 1;
    public DesignerEvent onPassing = new();

    // The squared distances of the last update and the one before.
    private float? _prevDistSqr1, _prevDistSqr2;

    /// <summary>The point to pass.</summary>
    [field: Authored] public Transform? Reference
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _prevDistSqr1 = _prevDistSqr2 = null;
        }
    }

    protected override void OnUpdate()
    {
        if (!Reference.Exists()) return;
        float distance = (Reference.Position - Transform.Position).LengthSquared;
        // Turning round at the farthest point within the radius counts as passing, too.
        bool hasTurned = distance >= _prevDistSqr1 != _prevDistSqr1 >= _prevDistSqr2 && _prevDistSqr2 != null;
        if (hasTurned && distance <= radius * radius) onPassing.Invoke();
        (_prevDistSqr1, _prevDistSqr2) = (distance, _prevDistSqr1);
    }
}
