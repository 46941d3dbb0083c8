using Engine;
using KZRA.Core;

namespace OstrelExtra.Meshes;

/// <summary>Answers what of a mesh is near a place, without walking all of it. Everything is told in the mesh's own space.</summary>
public sealed class MeshDetail
{
    /// <summary>The size of a cell, as a part of the mesh's.</summary>
    private const float SpatialStepRatio = 0.1f;

    private readonly Vector3[] _verts, _norms;
    private readonly Vector2[] _uvs;
    private readonly int[] _tris;
    private readonly List<Spatial> _spatials = [];

    /// <summary>Triangles whose middles lie close together, and the corners that came with them first.</summary>
    private sealed class Spatial(Box bounds)
    {
        public Box Bounds { get; set; } = bounds;
        public List<int> Tris { get; } = [];
        public List<int> Verts { get; } = [];
    }

    /// <param name="Tri">Where the triangle begins among the mesh's.</param>
    private readonly record struct Nearest(int Tri, Vector3 Place, Barycentric Part, float DistanceSqr);

    public MeshDetail(Mesh mesh)
    {
        (_verts, _norms, _uvs, _tris) = (mesh.Positions, mesh.Normals, mesh.TexCoords, mesh.Triangles);
        Dictionary<Vector3Int, Spatial> cells = [];
        HashSet<int> met = [];
        Vector3 step = mesh.Box.Size * SpatialStepRatio;
        for (int tri = 0; tri < _tris.Length; tri += 3)
        {
            Box bounds = Math3DUtils.GetBounds([Corner(tri, 0), Corner(tri, 1), Corner(tri, 2)]);
            Vector3 from = bounds.Center - mesh.Box.Min;
            Vector3Int cell = new(Step(from.X, step.X), Step(from.Y, step.Y), Step(from.Z, step.Z));
            if (!cells.TryGetValue(cell, out Spatial? spatial)) _spatials.Add(cells[cell] = spatial = new(bounds));
            spatial.Bounds = spatial.Bounds.Including(bounds);
            spatial.Tris.Add(tri);
            for (int corner = 0; corner < 3; corner++)
                if (met.Add(_tris[tri + corner])) spatial.Verts.Add(_tris[tri + corner]);
        }

        static int Step(float way, float step) => step == 0 ? 0 : (int)(way / step);
    }

    /// <summary>The corners within a distance.</summary>
    public HashSet<int> GetNearbyVertIndices(Vector3 pos, float radiusSqr) =>
        [.. Near(pos, radiusSqr).SelectMany(static cell => cell.Verts).Where(vert => (_verts[vert] - pos).LengthSquared <= radiusSqr)];

    /// <summary>The corners in a box.</summary>
    public HashSet<int> GetVertIndices(Box box) =>
        [.. _spatials.Where(cell => cell.Bounds.Overlaps(box)).SelectMany(static cell => cell.Verts)
            .Where(vert => box.Contains(_verts[vert]))];

    /// <summary>Where the triangles within a distance begin among the mesh's.</summary>
    public HashSet<int> GetNearbyTriIndices(Vector3 pos, float radiusSqr) =>
        [.. Near(pos, radiusSqr).SelectMany(static cell => cell.Tris).Where(tri => Project(pos, tri).DistanceSqr <= radiusSqr)];

    /// <summary>How far a place is from the surface; false if that is more than the limit.</summary>
    /// <param name="outside">On the side to which the surface looks.</param>
    /// <param name="projPos">The nearest place of the surface.</param>
    public bool GetDistanceSqr(Vector3 pos, float maxDistSqr, out float minDistSqr, out bool outside, out Vector3 projPos)
    {
        (minDistSqr, outside, projPos) = (-1, false, pos);
        if (Find(pos, maxDistSqr) is not { } nearest) return false;
        Vector3 normal = _norms[_tris[nearest.Tri]] + _norms[_tris[nearest.Tri + 1]] + _norms[_tris[nearest.Tri + 2]];
        (minDistSqr, outside, projPos) = (nearest.DistanceSqr, Vector3.Dot(normal, pos - nearest.Place) > 0, nearest.Place);
        return true;
    }

    /// <summary>The place in the texture that shows at the nearest place of the surface.</summary>
    public bool CalculateUVCoordinate(Vector3 point, out Vector2 uv, float radiusSqr = float.PositiveInfinity)
    {
        uv = default;
        if (Find(point, radiusSqr) is not { } nearest) return false;
        uv = (Vector2)nearest.Part.Interpolate(_uvs[_tris[nearest.Tri]], _uvs[_tris[nearest.Tri + 1]], _uvs[_tris[nearest.Tri + 2]]);
        return true;
    }

    /// <summary>The nearest corner; the place itself for a mesh without any.</summary>
    public Vector3 GetClosestPoint(Vector3 from)
    {
        (Vector3 closest, float distance) = (from, float.PositiveInfinity);
        foreach (Spatial cell in _spatials)
        {
            if (DistanceSqr(cell, from) >= distance) continue;
            foreach (int vert in cell.Verts)
                if ((_verts[vert] - from).LengthSquared is var away && away < distance) (closest, distance) = (_verts[vert], away);
        }
        return closest;
    }

    private Vector3 Corner(int tri, int corner) => _verts[_tris[tri + corner]];

    private static float DistanceSqr(Spatial cell, Vector3 pos) => (cell.Bounds.ClosestPoint(pos) - pos).LengthSquared;

    private IEnumerable<Spatial> Near(Vector3 pos, float radiusSqr) => _spatials.Where(cell => DistanceSqr(cell, pos) <= radiusSqr);

    private Nearest? Find(Vector3 pos, float maxDistSqr)
    {
        Nearest? nearest = null;
        foreach (Spatial cell in _spatials)
        {
            if (DistanceSqr(cell, pos) > maxDistSqr) continue;
            foreach (int tri in cell.Tris)
            {
                Nearest found = Project(pos, tri);
                if (found.DistanceSqr > maxDistSqr) continue;
                nearest = found;
                maxDistSqr = found.DistanceSqr;
            }
        }
        return nearest;
    }

    private Nearest Project(Vector3 pos, int tri)
    {
        Vector3 a = Corner(tri, 0), b = Corner(tri, 1), c = Corner(tri, 2);
        Vector3 place = pos - Vector3.Project(pos - a, Vector3.Cross(b - a, c - a));
        Barycentric part = new(a, b, c, place);
        if (!part.IsInside)
        {
            place = Nearer(Edge(a, b), Nearer(Edge(a, c), Edge(b, c)));
            part = new(a, b, c, place);
        }
        return new(tri, place, part, (place - pos).LengthSquared);

        Vector3 Edge(Vector3 from, Vector3 to) => Math3DUtils.ClosestPointOnSegment(pos, from, to, out _);
        Vector3 Nearer(Vector3 one, Vector3 other) => (other - pos).LengthSquared < (one - pos).LengthSquared ? other : one;
    }
}
