namespace Engine;

/// <summary>Rays hit the triangles of a mesh, from their front only.</summary>
public sealed class MeshCollider : Collider
{
    [field: Authored] public Mesh? Mesh { get; set; }

    public override Box LocalBox => Mesh?.Box ?? default;

    private protected override bool HitLocal(Ray ray, out float distance, out Vector3 normal, out Vector2 texCoord)
    {
        distance = float.PositiveInfinity;
        normal = default;
        texCoord = default;
        if (Mesh is not { } mesh || !mesh.Box.Hit(ray, out _)) return false;
        foreach (Submesh submesh in mesh.Submeshes)
        {
            int[] corners = submesh.Triangles;
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                Vector3 a = mesh.Positions[corners[i]], ab = mesh.Positions[corners[i + 1]] - a, ac = mesh.Positions[corners[i + 2]] - a;
                Vector3 face = Vector3.Cross(ab, ac);
                if (HitTriangle(ray.Origin - a, ray.Direction, ab, ac, face) is not var (along, b, c) || along >= distance) continue;
                distance = along;
                normal = face;
                if (mesh.TexCoords is { Length: > 0 } places)
                    texCoord = places[corners[i]] * (1 - b - c) + places[corners[i + 1]] * b + places[corners[i + 2]] * c;
            }
        }
        return distance < float.PositiveInfinity;
    }

    /// <param name="from">Seen from the first corner, as the others are.</param>
    /// <returns>How far along the ray, and how near the point is to the second and the third corner. Null from behind and beside.</returns>
    private static (float Along, float B, float C)? HitTriangle(
        Vector3 from, Vector3 direction, Vector3 ab, Vector3 ac, Vector3 face)
    {
        float towards = -Vector3.Dot(direction, face);
        if (towards <= 0) return null;
        float along = Vector3.Dot(from, face) / towards;
        Vector3 across = Vector3.Cross(from, direction);
        float b = Vector3.Dot(ac, across) / towards, c = -Vector3.Dot(ab, across) / towards;
        return along < 0 || b < 0 || c < 0 || b + c > 1 ? null : (along, b, c);
    }
}
