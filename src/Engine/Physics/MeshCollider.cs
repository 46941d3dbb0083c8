namespace Engine;

/// <summary>Rays hit the triangles of a mesh, from their front only.</summary>
public sealed class MeshCollider : Collider
{
    [Authored] private Mesh? _mesh;

    public Mesh? Mesh { get => _mesh; set => _mesh = value; }

    public override Box LocalBox => _mesh?.Box ?? default;

    private protected override bool HitLocal(Ray ray, out float distance, out Vector3 normal, out Vector2 texCoord)
    {
        distance = float.PositiveInfinity;
        normal = default;
        texCoord = default;
        if (_mesh is not { } mesh || !mesh.Box.Hit(ray, out _)) return false;
        foreach (Submesh submesh in mesh.Submeshes)
        {
            int[] corners = submesh.Triangles;
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                Vector3 a = mesh.Positions[corners[i]], ab = mesh.Positions[corners[i + 1]] - a, ac = mesh.Positions[corners[i + 2]] - a;
                Vector3 face = Vector3.Cross(ab, ac), from = ray.Origin - a;
                float towards = -Vector3.Dot(ray.Direction, face);
                if (towards <= 0) continue;
                float along = Vector3.Dot(from, face) / towards;
                if (along < 0 || along >= distance) continue;
                // How near the point is to b and to c.
                Vector3 across = Vector3.Cross(from, ray.Direction);
                float b = Vector3.Dot(ac, across) / towards, c = -Vector3.Dot(ab, across) / towards;
                if (b < 0 || c < 0 || b + c > 1) continue;
                distance = along;
                normal = face;
                if (mesh.TexCoords is { Length: > 0 } places)
                    texCoord = places[corners[i]] * (1 - b - c) + places[corners[i + 1]] * b + places[corners[i + 2]] * c;
            }
        }
        return distance < float.PositiveInfinity;
    }
}
