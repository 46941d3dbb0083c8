namespace Engine;

public sealed class BoxCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private Vector3 _size = Vector3.One;

    public Vector3 Center { get => _center; set => _center = value; }
    public Vector3 Size { get => _size; set => _size = value; }

    [DeclaredOnly]
    public override Box Bounds => default;

    [DeclaredOnly]
    public override bool Hit(Ray ray, out RayHit hit)
    {
        hit = default;
        return false;
    }
}
