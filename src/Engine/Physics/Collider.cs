namespace Engine;

/// <summary>A shape that rays hit and that meets other shapes.</summary>
public abstract class Collider : SceneComponent
{
    /// <summary>Lets others pass and only notices them.</summary>
    [field: Authored] public bool IsTrigger { get; set; }

    /// <summary>Around the shape, in its object's own space. Where shapes meet, they count as their boxes.</summary>
    public abstract Box LocalBox { get; }

    /// <summary>Around the shape, along the world's axes.</summary>
    public Box Bounds => LocalBox.Mapped(Transform.ToWorld);

    /// <summary>Where a ray from outside meets the shape first.</summary>
    public bool Hit(Ray ray, out RayHit hit)
    {
        hit = default;
        Matrix4 toWorld = Transform.ToWorld, fromWorld = toWorld.Inverse;
        Ray local = new(fromWorld.Point(ray.Origin), fromWorld.Vector(ray.Direction));
        if (!HitLocal(local, out float distance, out Vector3 normal, out Vector2 texCoord)) return false;
        Vector3 point = toWorld.Point(local.At(distance));
        // By the transposed inverse: an uneven scale would tilt the normal off its face.
        Vector3 worldNormal = new Vector3(
            Vector3.Dot(fromWorld.AxisX, normal), Vector3.Dot(fromWorld.AxisY, normal), Vector3.Dot(fromWorld.AxisZ, normal)).Normalized;
        hit = new(this, point, worldNormal, Vector3.Distance(ray.Origin, point), texCoord);
        return true;
    }

    private protected abstract bool HitLocal(Ray ray, out float distance, out Vector3 normal, out Vector2 texCoord);

    protected internal override void OnEnabled() => Contacts.Colliders.Add(this);
    protected internal override void OnDisabled() => Contacts.Colliders.Remove(this);
}

/// <summary>Where a ray met a collider. Meshes also say which place of their texture it was.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance, Vector2 TexCoord);
