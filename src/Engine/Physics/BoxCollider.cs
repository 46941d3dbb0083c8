namespace Engine;

public sealed class BoxCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private Vector3 _size = Vector3.One;

    public Vector3 Center { get => _center; set => _center = value; }
    public Vector3 Size { get => _size; set => _size = value; }

    public override Box LocalBox => new(_center, _size / 2);

    private protected override bool HitLocal(Ray ray, out float distance, out Vector3 normal, out Vector2 texCoord)
    {
        normal = default;
        texCoord = default;
        if (!LocalBox.Hit(ray, out distance) || distance <= 0) return false;
        Vector3 outward = ray.At(distance) - _center;
        int side = 0;
        for (int axis = 1; axis < 3; axis++)
            if (MathF.Abs(outward[axis]) * _size[side] > MathF.Abs(outward[side]) * _size[axis]) side = axis;
        normal[side] = MathF.Sign(outward[side]);
        return true;
    }
}
