namespace Engine;

/// <summary>A half line; the direction has length 1.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction) => (Origin, Direction) = (origin, direction.Normalized);

    public Vector3 Origin { get; }
    public Vector3 Direction { get; }

    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>The points p with normal · p + distance = 0.</summary>
public readonly record struct Plane(Vector3 Normal, float Distance)
{
    public Plane(Vector3 normal, Vector3 through) : this(normal.Normalized, -Vector3.Dot(normal.Normalized, through)) { }

    public float DistanceTo(Vector3 point) => Vector3.Dot(Normal, point) + Distance;

    /// <summary>Where the ray meets the plane; false if it runs along it or away.</summary>
    public bool Hit(Ray ray, out float distance)
    {
        float along = Vector3.Dot(ray.Direction, Normal);
        distance = MathF.Abs(along) < 1e-9f ? 0 : -DistanceTo(ray.Origin) / along;
        return distance > 0;
    }
}
