/*
 * Finds where a ray enters a box, then works out the face, and so the normal, from the place of
 * that point.
 */
namespace Engine;

public sealed class BoxCollider : Collider
{
    [field: Authored] public Vector3 Center { get; set; }
    [field: Authored] public Vector3 Size { get; set; } = Vector3.One;

    public override Box LocalBox => new(Center, Size / 2);

    private protected override bool HitLocal(Ray ray, out float distance, out Vector3 normal, out Vector2 texCoord)
    {
        normal = default;
        texCoord = default;
        // A distance of 0 or less is no hit, since the ray must start outside.
        if (!LocalBox.Hit(ray, out distance) || distance <= 0) return false;
        Vector3 outward = ray.At(distance) - Center;
        int side = 0;
        // Compares outward / Size without dividing: with size (2, 4, 2) and outward (1, 1, 0), 1 *
        // 2 is not above 1 * 4, so x stays.
        for (int axis = 1; axis < 3; axis++)
            if (MathF.Abs(outward[axis]) * Size[side] > MathF.Abs(outward[side]) * Size[axis]) side = axis;
        normal[side] = MathF.Sign(outward[side]);
        return true;
    }
}
