/*
 * Turns an outline and its holes into a flat mesh at local height 0 and hands it to the mesh
 * component on the same object. Bake and ClearBaked drive the work, while DoBake and Release
 * decide where a mesh comes from and how it goes. The cached variant overrides these two to count
 * the users of each shared mesh.
 */
using System.Globalization;
using Engine;
using KZRA.Core;
using OstrelExtra.Pathing;

namespace OstrelExtra.Shadows;

/// <summary>Fills an outline on the ground, perhaps with holes, and shows it by the mesh renderer beside it.</summary>
public class SimpleMeshDrawer : SceneComponent
{
    /// <summary>The outline. Its heights don't count.</summary>
    public LinearPath path = new();
    public List<LinearPath> holes = [];

    /// <summary>The mesh faces down.</summary>
    public bool reverseTriangles;
    public bool bakeOnStart = true;

    private SceneMesh? _mf;

    public Mesh? BakedMesh { get; private set; }

    public void Bake()
    {
        // Must come before DoBake, which in the cached variant overwrites the entry that Release
        // counts down.
        ClearBaked();
        BakedMesh = DoBake();
        this.AutoGetAndCache(ref _mf)?.SharedMesh = BakedMesh;
    }

    public void ClearBaked()
    {
        if (BakedMesh != null) Release(BakedMesh);
        // Forgetting the mesh keeps a second call from giving up the same share twice.
        BakedMesh = null;
    }

    protected override void OnStarted()
    {
        if (bakeOnStart) Bake();
    }

    protected override void OnDestroyed() => ClearBaked();

    protected virtual Mesh DoBake()
    {
        if (path.Count < 3) return new();
        List<Vector2> corners = Outline.Join(ToContour(path), holes.Where(static hole => hole.Count >= 3).Select(ToContour));
        // Reversing the whole list turns each triangle round: 0 1 2, 0 2 3 becomes 3 2 0, 2 1 0.
        List<int> triangles = Outline.Triangles(corners);
        // Seen from above, a front is clockwise.
        if (!reverseTriangles) triangles.Reverse();
        return new()
        {
            Positions = [.. corners.Select(static corner => new Vector3(corner.X, 0, corner.Y))],
            Normals = [.. corners.Select(_ => reverseTriangles ? Vector3.Down : Vector3.Up)],
            Triangles = [.. triangles],
        };
    }

    protected virtual void Release(Mesh mesh) => mesh.DestroyNow();

    private static List<Vector2> ToContour(LinearPath outline) => [.. outline.points.Select(static point => point.ToTopdown())];
}

/// <summary>Shares its mesh with all that have the same outline.</summary>
public sealed class CachedMeshDrawer : SimpleMeshDrawer
{
    [RunState] private static readonly Dictionary<string, CachedMesh> CachedDict = [];

    private CachedMesh? _shared;

    private sealed record CachedMesh(string Key, Mesh Mesh)
    {
        public int UserCount { get; set; }
    }

    protected override Mesh DoBake()
    {
        // A triangle without holes gives "False 0,0;4,0;4,3". The same shape begun at another
        // point gets its own mesh.
        string key = $"{reverseTriangles} {string.Join(" / ", holes.Prepend(path).Select(KeyOf))}";
        if (!CachedDict.TryGetValue(key, out _shared)) CachedDict[key] = _shared = new(key, base.DoBake());
        _shared.UserCount++;
        return _shared.Mesh;
    }

    protected override void Release(Mesh mesh)
    {
        // With two users the first release only lowers the count to 1; the second removes the
        // entry and destroys the mesh.
        if (--_shared!.UserCount > 0) return;
        CachedDict.Remove(_shared.Key);
        base.Release(mesh);
    }

    private static string KeyOf(LinearPath outline) =>
        string.Join(';', outline.points.Select(static point => string.Create(CultureInfo.InvariantCulture, $"{point.X},{point.Z}")));
}
