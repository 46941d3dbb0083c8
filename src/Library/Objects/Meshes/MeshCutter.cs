using Engine;
using Corner = Quenlatch.Tools.MeshMaker.Corner;
using Triangle = Quenlatch.Tools.MeshMaker.Triangle;

namespace Quenlatch.Tools;

/// <summary>
/// Cuts what an object shows along a plane and closes both pieces with a flat face, such as logs that are sawn. A cut that is not
/// convex is closed, too, but may be covered twice in places.
/// </summary>
public static class MeshCutter
{
    private static readonly MeshMaker Left = new(), Right = new();

    /// <summary>The edges of the cut face, two points each.</summary>
    private static readonly List<Vector3> Edges = [];

    private static readonly List<Vector3> Outline = [];

    /// <summary>The direction of the plane as the mesh has it, away from the right piece, and its distance.</summary>
    private static Vector3 _normal;

    private static float _offset;

    /// <summary>
    /// The object keeps the left piece; it is destroyed if nothing is left of it. The right piece, towards which the direction
    /// points, becomes an object of its own or is thrown away. A piece that is empty is null.
    /// </summary>
    /// <param name="anchorPoint">A point of the plane, in the world.</param>
    /// <param name="normalDirection">Across the plane, in the world.</param>
    /// <param name="capMaterial">Of the cut faces; without one they take the last material.</param>
    /// <returns>The left piece, and the right one if it is kept.</returns>
    public static SceneObject?[] Cut(
        SceneObject victim, Vector3 anchorPoint, Vector3 normalDirection, bool keepRightSide = true, Material? capMaterial = null)
    {
        SceneMesh shown = victim.Get<SceneMesh>() ?? throw new ArgumentException($"{victim.Name} shows no mesh", nameof(victim));
        Mesh mesh = shown.DrawnMesh ?? new();
        Transform place = victim.Transform;
        // Planes are mapped by the transposed matrix, so that uneven scales keep them where they are.
        _normal = -new Vector3(
            Vector3.Dot(place.VectorToWorld(Vector3.Right), normalDirection),
            Vector3.Dot(place.VectorToWorld(Vector3.Up), normalDirection),
            Vector3.Dot(place.VectorToWorld(Vector3.Forward), normalDirection)).Normalized;
        _offset = -Vector3.Dot(_normal, place.PointFromWorld(anchorPoint));

        Left.Clear();
        Right.Clear();
        Edges.Clear();
        for (int i = 0; i < mesh.Submeshes.Count; i++) Divide(mesh, i);
        bool hasLeft = Left.VertCount > 0, hasRight = Right.VertCount > 0;

        Material[] materials = MaterialsOf(shown, mesh, capMaterial);
        CloseCut(materials.Length - 1);

        SceneObject? rightPiece = null;
        if (keepRightSide && hasRight)
        {
            rightPiece = new("right side", place.Parent?.Object);
            rightPiece.Transform.SetPlace(place.Position, place.Rotation);
            rightPiece.Transform.LocalScale = place.LocalScale;
            SceneMesh rest = rightPiece.Add<SceneMesh>();
            rest.SharedMesh = Right.GetMesh("Split Mesh Right");
            rest.SharedMaterials = materials;
            foreach (ShaderValue value in shown.Values.All) rest.Values.Set(value.Name, value.Value);
        }
        if (hasLeft)
        {
            victim.Name = "left side";
            shown.SharedMesh = Left.GetMesh("Split Mesh Left");
            shown.SharedMaterials = materials;
        }
        else victim.Destroy();
        SceneObject? leftPiece = hasLeft ? victim : null;
        return keepRightSide ? [leftPiece, rightPiece] : [leftPiece];
    }

    /// <summary>One for each submesh, and the one for cut faces last. What is cut again keeps that.</summary>
    private static Material[] MaterialsOf(SceneMesh shown, Mesh mesh, Material? cap)
    {
        List<Material> materials = [.. shown.SharedMaterials];
        while (materials.Count < mesh.Submeshes.Count) materials.Add(materials.Count > 0 ? materials[^1] : new());
        if (cap != null && (materials.Count == 0 || materials[^1].Name != cap.Name)) materials.Add(cap);
        return [.. materials];
    }

    private static void Divide(Mesh mesh, int submesh)
    {
        int[] corners = mesh.Submeshes[submesh].Triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            Corner a = CornerOf(mesh, corners[i]), b = CornerOf(mesh, corners[i + 1]), c = CornerOf(mesh, corners[i + 2]);
            bool isALeft = IsLeft(a), isBLeft = IsLeft(b), isCLeft = IsLeft(c);
            if (isALeft == isBLeft && isBLeft == isCLeft) (isALeft ? Left : Right).AddTriangle(new(a, b, c), submesh);
            else if (isBLeft == isCLeft) Split(a, b, c, isALeft, submesh);
            else if (isALeft == isCLeft) Split(b, c, a, isBLeft, submesh);
            else Split(c, a, b, isCLeft, submesh);
        }
    }

    private static Corner CornerOf(Mesh mesh, int i) => new(
        mesh.Positions[i], Of(mesh.Normals, i, default), Of(mesh.TexCoords, i, default), Of(mesh.Colors, i, Color.White), Of(mesh.Tangents, i, default));

    private static T Of<T>(T[] values, int i, T none) => i < values.Length ? values[i] : none;

    private static bool IsLeft(in Corner corner) => Height(corner) > 0;

    private static float Height(in Corner corner) => Vector3.Dot(_normal, corner.Position) + _offset;

    /// <param name="alone">The corner that has its side for itself.</param>
    private static void Split(in Corner alone, in Corner b, in Corner c, bool isAloneLeft, int submesh)
    {
        Corner x = isAloneLeft ? OnPlane(alone, b) : OnPlane(b, alone), y = isAloneLeft ? OnPlane(alone, c) : OnPlane(c, alone);
        if (x.Position != y.Position)
        {
            Edges.Add(x.Position);
            Edges.Add(y.Position);
        }
        (MeshMaker one, MeshMaker two) = isAloneLeft ? (Left, Right) : (Right, Left);
        one.AddTriangle(new Triangle(alone, x, y).Facing(), submesh);
        two.AddTriangle(new Triangle(b, x, y).Facing(), submesh);
        two.AddTriangle(new Triangle(b, c, y).Facing(), submesh);
    }

    /// <summary>Always reckoned from the left: triangles side by side get the very same point.</summary>
    private static Corner OnPlane(in Corner left, in Corner right) =>
        Corner.Lerp(left, right, Height(left) / (Height(left) - Height(right)));

    /// <summary>Joins the edges to outlines and fills each.</summary>
    private static void CloseCut(int submesh)
    {
        while (Edges.Count > 0)
        {
            Outline.Clear();
            Outline.Add(Edges[^2]);
            Outline.Add(Edges[^1]);
            Edges.RemoveRange(Edges.Count - 2, 2);
            while (TakeNext(Outline[^1]) is { } next) Outline.Add(next);
            if (Outline[0] == Outline[^1]) Outline.RemoveAt(Outline.Count - 1);
            Fill(submesh);
        }
    }

    /// <summary>The other end of an edge that begins or ends at a point.</summary>
    private static Vector3? TakeNext(Vector3 point)
    {
        for (int i = 0; i < Edges.Count; i++)
        {
            if (Edges[i] != point) continue;
            Vector3 next = Edges[i ^ 1];
            Edges.RemoveRange(i & ~1, 2);
            return next;
        }
        return null;
    }

    private static void Fill(int submesh)
    {
        // Every other corner is cut off, round and round: no corner gets all the slim triangles.
        for (int i = 0; Outline.Count >= 3; i = (i + 1) % Outline.Count)
        {
            int middle = (i + 1) % Outline.Count;
            Vector3 a = Outline[i], b = Outline[middle], c = Outline[(i + 2) % Outline.Count];
            Left.AddTriangle(Face(a, b, c, -_normal), submesh);
            Right.AddTriangle(Face(a, b, c, _normal), submesh);
            Outline.RemoveAt(middle);
        }
    }

    private static Triangle Face(Vector3 a, Vector3 b, Vector3 c, Vector3 normal)
    {
        return new Triangle(At(a), At(b), At(c)).Facing();

        Corner At(Vector3 point) => new(point, normal, default, Color.White, default);
    }
}
