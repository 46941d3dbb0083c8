namespace Engine;

/// <summary>A shape that rays hit and that meets other shapes.</summary>
public abstract class Collider : SceneComponent
{
    [Authored] private bool _isTrigger;

    /// <summary>Lets others pass and only notices them.</summary>
    public bool IsTrigger { get => _isTrigger; set => _isTrigger = value; }

    /// <summary>The box around the shape, along the world's axes.</summary>
    public abstract Box Bounds { get; }

    /// <summary>Where a ray meets the shape first.</summary>
    public abstract bool Hit(Ray ray, out RayHit hit);
}

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance, Vector2 TextureCoordinate = default);
