/*
 * Gathers triangles and turns them into a Mesh with one triangle list per submesh. AddTriangle
 * appends three corners to a list that all submeshes share, and each submesh holds indices into
 * it. RemoveDoubles can then merge like corners and rewrite those indices. GetMesh copies the
 * result out without emptying the maker, so Clear has to come before the next mesh is collected.
 */
using Engine;

namespace Quenlatch.Tools;

/// <summary>Collects triangles and makes a mesh of them.</summary>
public sealed class MeshMaker
{
    private readonly List<Corner> _corners = [];
    private readonly List<List<int>> _submeshes = [];

    /// <param name="Look">The place in the texture; in meshes of models, glow and gloss.</param>
    public readonly record struct Corner(Vector3 Position, Vector3 Normal, Vector2 Look, Color Color, Vector4 Tangent)
    {
        /// <summary>All that lies on the way from one corner to another.</summary>
        public static Corner Lerp(in Corner a, in Corner b, float t) => new(
            Vector3.Lerp(a.Position, b.Position, t), Vector3.Lerp(a.Normal, b.Normal, t), a.Look + (b.Look - a.Look) * t,
            Color.Lerp(a.Color, b.Color, t), a.Tangent + (b.Tangent - a.Tangent) * t);

        /// <summary>
        /// Tangent is not compared: corners that differ only there are merged, and the first one's
        /// tangent stays.
        /// </summary>
        internal bool IsLike(in Corner other) => Position == other.Position && Normal == other.Normal && Look == other.Look && Color == other.Color;
    }

    public readonly record struct Triangle(Corner A, Corner B, Corner C)
    {
        /// <summary>Turned over if it faces away from its normals.</summary>
        public Triangle Facing() =>
            Vector3.Dot(Vector3.Cross(B.Position - A.Position, C.Position - A.Position), A.Normal + B.Normal + C.Normal) < 0 ? new(C, B, A) : this;
    }

    public int VertCount => _corners.Count;

    public void Clear()
    {
        _corners.Clear();
        _submeshes.Clear();
    }

    /// <summary>
    /// Skipped submeshes are made as empty lists, so a first call with submesh 2 creates three and
    /// the numbering holds.
    /// </summary>
    public void AddTriangle(in Triangle triangle, int submesh)
    {
        while (_submeshes.Count <= submesh) _submeshes.Add([]);
        // Indices are taken before the corners go in: with 6 corners present, the triangle gets 6,
        // 7 and 8.
        for (int i = 0; i < 3; i++) _submeshes[submesh].Add(_corners.Count + i);
        _corners.Add(triangle.A);
        _corners.Add(triangle.B);
        _corners.Add(triangle.C);
    }

    /// <summary>Lets triangles share the corners that look the same.</summary>
    public void RemoveDoubles()
    {
        int[] kept = new int[_corners.Count];
        int count = 0;
        for (int i = 0; i < kept.Length; i++)
        {
            Corner corner = _corners[i];
            // Searches only the kept corners at the front. As count never exceeds i, the write
            // below replaces no unread corner. Corners P, Q, P, R give kept 0, 1, 0, 2 and count
            // 3.
            kept[i] = _corners.FindIndex(0, count, known => known.IsLike(corner));
            if (kept[i] >= 0) continue;
            kept[i] = count;
            _corners[count++] = corner;
        }
        _corners.RemoveRange(count, _corners.Count - count);
        foreach (List<int> triangles in _submeshes)
            for (int i = 0; i < triangles.Count; i++) triangles[i] = kept[triangles[i]];
        Logger.Log(nameof(MeshMaker), "Doubles found {0}", kept.Length - count);
    }

    public Mesh GetMesh(string name = "")
    {
        Mesh mesh = new()
        {
            Name = name,
            Positions = All(c => c.Position),
            Normals = All(c => c.Normal),
            TexCoords = All(c => c.Look),
            Colors = All(c => c.Color),
            Tangents = All(c => c.Tangent),
        };
        for (int i = 0; i < _submeshes.Count; i++) mesh.SetTriangles(i, [.. _submeshes[i]]);
        return mesh;

        // Reads every attribute in the order of _corners, so one index fits all the arrays.
        T[] All<T>(Func<Corner, T> read)
        {
            T[] all = new T[_corners.Count];
            for (int i = 0; i < all.Length; i++) all[i] = read(_corners[i]);
            return all;
        }
    }
}
