namespace Engine;

/// <summary>Makes an object's colliders, and those below it, meet others: two that both have no body never do.</summary>
public sealed class Body : SceneComponent
{
    /// <summary>Flies in an arc that reaches a point after some seconds, or ends sooner where it touches something solid.</summary>
    [DeclaredOnly]
    public void Throw(Vector3 to, float height, float seconds) => _ = Landed;

    [DeclaredOnly]
    public bool IsFlying => false;

    /// <summary>What was touched; null at the end of the arc.</summary>
    public event Action<Collider?>? Landed;
}
