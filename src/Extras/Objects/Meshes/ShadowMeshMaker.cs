using Engine;
using KZRA.Core;
using OstrelExtra.Textures;

namespace OstrelExtra.Shadows;

/// <summary>Bakes the shadows of things that stand still into one flat mesh, which the mesh renderer beside it shows.</summary>
public sealed class ShadowMeshMaker : SceneComponent
{
    /// <summary>What casts the shadow, with all that stands below.</summary>
    public List<SceneObject> targets = [];

    /// <summary>Where the light goes; as from the sun of the world, if nothing is said.</summary>
    public Vector3 direction = new(0.42f, -1.15f, -0.62f);

    /// <summary>How many cells each side of the shadow has.</summary>
    public int resolution = 128;

    /// <summary>Lifts the shadow off the ground.</summary>
    public Vector3 offset = new(0, 0.05f, 0);
    public bool bakeOnStart;

    /// <summary>What is baked casts no other shadow any more.</summary>
    public bool disableOriginalCastShadow = true;

    private SceneMesh? _mf;

    public Mesh? BakedMesh { get; private set; }

    /// <summary>The shadow falls on the ground at the height of this object.</summary>
    public void Bake()
    {
        ClearBaked();
        List<SceneMesh> sources = [.. targets.SelectMany(static target => target.GetAllInChildren<SceneMesh>(includeInactive: true))
            .Where(mesh => mesh.Enabled && !mesh.Transform.IsBelow(Transform))];
        BakedMesh = ShadowMeshMakerUtils.Bake(sources, direction, Transform.Position.Y, resolution);
        BakedMesh.Positions = [.. BakedMesh.Positions.Select(corner => Transform.PointFromWorld(corner) + offset)];
        this.AutoGetAndCache(ref _mf)?.SharedMesh = BakedMesh;
        if (disableOriginalCastShadow) sources.ForEach(static mesh => mesh.CastsShadow = false);
    }

    public void ClearBaked() => BakedMesh?.DestroyNow();

    protected override void OnStarted()
    {
        if (bakeOnStart) Bake();
    }

    protected override void OnDestroyed() => ClearBaked();
}

public static class ShadowMeshMakerUtils
{
    /// <summary>The shadow that meshes cast on flat ground, in the space of the world.</summary>
    public static Mesh Bake(IEnumerable<SceneMesh> sources, Vector3 direction, float height, int resolution)
    {
        List<Vector2> corners = Flatten(sources, direction, height);
        Rect area = Math2DUtils.GetVectorsRect(corners);
        List<Vector3> positions = [];
        List<int> triangles = [];
        foreach (TexToMesh.PixelRegion region in TexToMesh.CreateTexMeshData(FlatMeshToCarvedGrid(corners, area, resolution)))
        {
            (List<Vector2> outline, List<int> cut) = TexToMeshBuilder.BuildRaw(region);
            // Seen from above, a front is clockwise.
            for (int i = cut.Count - 1; i >= 0; i--) triangles.Add(positions.Count + cut[i]);
            foreach (Vector2 corner in outline)
            {
                Vector2 place = area.Min + corner * area.Size;
                positions.Add(new(place.X, height, place.Y));
            }
        }
        return new()
        {
            Name = "baked_shadow",
            Positions = [.. positions],
            Normals = [.. positions.Select(static _ => Vector3.Up)],
            Triangles = [.. triangles],
        };
    }

    /// <summary>Where the corners of all triangles throw their shadows: three for each.</summary>
    private static List<Vector2> Flatten(IEnumerable<SceneMesh> sources, Vector3 direction, float height)
    {
        List<Vector2> corners = [];
        foreach (SceneMesh source in sources)
        {
            if (source.DrawnMesh is not { } mesh) continue;
            foreach (Matrix4 copy in source.Copies is [] ? [Matrix4.Identity] : source.Copies)
            {
                Matrix4 toWorld = source.Transform.ToWorld * copy;
                Vector2[] shadow = Array.ConvertAll(mesh.Positions, corner => Project(toWorld.Point(corner)));
                corners.AddRange(mesh.Submeshes.SelectMany(static submesh => submesh.Triangles).Select(corner => shadow[corner]));
            }
        }
        return corners;

        Vector2 Project(Vector3 corner) =>
            (corner + direction * (direction.Y == 0 ? 0 : (height - corner.Y) / direction.Y)).ToTopdown();
    }

    /// <summary>False where a triangle covers the middle of a cell.</summary>
    /// <param name="corners">Three for each triangle.</param>
    private static bool[,] FlatMeshToCarvedGrid(List<Vector2> corners, Rect area, int resolution)
    {
        bool[,] carved = new bool[resolution, resolution];
        for (int x = 0; x < resolution; x++)
            for (int y = 0; y < resolution; y++) carved[x, y] = true;
        Vector2 cell = area.Size / resolution;
        if (cell.X == 0 || cell.Y == 0) return carved;
        for (int i = 0; i + 2 < corners.Count; i += 3)
        {
            Vector2 a = corners[i], b = corners[i + 1], c = corners[i + 2];
            Rect reached = Math2DUtils.GetVectorsRect(a, b, c);
            Vector2 first = (reached.Min - area.Min) / cell, last = (reached.Max - area.Min) / cell;
            for (int x = (int)first.X; x <= MathF.Min(last.X, resolution - 1); x++)
            {
                for (int y = (int)first.Y; y <= MathF.Min(last.Y, resolution - 1); y++)
                {
                    Vector2 middle = area.Min + cell * new Vector2(x + 0.5f, y + 0.5f);
                    // One of the two holds its edges, too, so that no slits stay between neighbours.
                    bool isCovered = Math2DUtils.IsPointInTriangle(middle, a, b, c) || Math2DUtils.IsPointInTriangle(middle, a, c, b);
                    carved[x, y] &= !isCovered;
                }
            }
        }
        return carved;
    }
}

/// <summary>Lets nothing on its object or below cast a shadow.</summary>
public sealed class DisableShadowCasting : SceneComponent
{
    public void DoDisable()
    {
        foreach (SceneRenderer renderer in Object.GetAllInChildren<SceneRenderer>(includeInactive: true)) renderer.CastsShadow = false;
    }

    protected override void OnCreated() => DoDisable();
}
