using Engine;
using OstrelExtra;
using OstrelExtra.Meshes;
using OstrelExtra.Shadows;
using OstrelExtra.Textures;

namespace Game.Tests.Library;

public class MeshTests
{
    [Theory]
    // A strip is no region; blocks are, also where a strip joins them.
    [InlineData("###", "")]
    [InlineData("##/##", "4: 0 0, 1 0, 1 1, 0 1")]
    [InlineData("###.###/#######/###.###", "10: 0 0, 3 1, 0 2; 9: 4 0, 6 0, 6 2, 4 2")]
    [InlineData("#########/#########/#########/###...###/###...###/###...###/#########/#########/#########",
        "72: 0 0, 8 0, 8 8, 0 8 - 2 3, 5 2, 6 5, 3 6")]
    public void Solid_cells_get_outlines(string rows, string expected)
    {
        IEnumerable<string> regions = TexToMesh.CreateTexMeshData(Grid(rows)).Select(static region =>
            $"{region.Cells.Count}: {string.Join(" - ", region.InLoops.Prepend(region.OutLoop).Select(Corners))}");
        Assert.Equal(expected, string.Join("; ", regions));

        static string Corners(List<Vector2Int> loop) => string.Join(", ", loop.Select(static p => $"{p.X} {p.Y}"));
    }

    [Fact]
    public void A_shadow_has_the_holes_of_what_casts_it()
    {
        using GameRun run = new();
        SceneObject frame = new("frame");
        frame.Transform.Position = new(0, 3, 0);
        SimpleMeshDrawer drawer = frame.Add<SimpleMeshDrawer>();
        SceneMesh shown = frame.Add<SceneMesh>();
        drawer.path.points = [new(0, 0, 0), new(8, 0, 0), new(8, 0, 8), new(0, 0, 8)];
        drawer.holes = [new() { points = [new(2, 0, 2), new(6, 0, 2), new(6, 0, 6), new(2, 0, 6)] }];
        run.Frame(0.1);
        Assert.Equal(48, AreaFromAbove(shown.SharedMesh!), 2);

        SceneObject ground = new("ground");
        ShadowMeshMaker maker = ground.Add<ShadowMeshMaker>();
        ground.Add<SceneMesh>();
        (maker.targets, maker.direction) = ([frame], new(1, -1, 0));
        maker.Bake();
        Box shadow = maker.BakedMesh!.Box;
        Assert.Equal(48, AreaFromAbove(maker.BakedMesh), 1f);
        Assert.True(MathF.Abs(shadow.Min.X - 3) < 0.2f && shadow.Max.Y == 0.05f && !shown.CastsShadow);
    }

    [Fact]
    public void Drawers_with_the_same_outline_share_a_mesh()
    {
        using GameRun run = new();
        SceneMesh[] shown = [New(1), New(1), New(2)];
        run.Frame(0.1);
        Mesh shared = shown[0].SharedMesh!;
        Assert.Same(shared, shown[1].SharedMesh);
        Assert.NotSame(shared, shown[2].SharedMesh);
        shown[0].Object.DestroyNow();
        Assert.False(shared.IsDestroyed);
        shown[1].Object.DestroyNow();
        Assert.True(shared.IsDestroyed);

        static SceneMesh New(float side)
        {
            SceneObject thing = new();
            thing.Add<CachedMeshDrawer>().path.points = [new(0, 0, 0), new(side, 0, 0), new(0, 0, side)];
            return thing.Add<SceneMesh>();
        }
    }

    [Fact]
    public void A_mesh_knows_what_is_near()
    {
        // A square in the plane of x and z that looks up.
        MeshDetail detail = new(new()
        {
            Positions = [new(0, 0, 0), new(0, 0, 4), new(4, 0, 4), new(4, 0, 0)],
            Normals = [Vector3.Up, Vector3.Up, Vector3.Up, Vector3.Up],
            TexCoords = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        });
        Assert.True(detail.GetDistanceSqr(new(1, 2, 1), 5, out float squared, out bool outside, out Vector3 place));
        Assert.Equal((4, true, new Vector3(1, 0, 1)), (squared, outside, place));
        Assert.True(detail.GetDistanceSqr(new(6, -1, 2), 5, out squared, out outside, out place));
        Assert.Equal((5, false, new Vector3(4, 0, 2)), (squared, outside, place));
        Assert.False(detail.GetDistanceSqr(new(0, 9, 0), 5, out _, out _, out _));
        Assert.True(detail.CalculateUVCoordinate(new(1, 0, 3), out Vector2 uv));
        Assert.Equal(new Vector2(0.25f, 0.75f), uv);
        Assert.Equal(new Vector3(4, 0, 4), detail.GetClosestPoint(new(9, 9, 9)));
        Assert.Equal([2], detail.GetNearbyVertIndices(new(4, 1, 4), 2));
    }

    [Fact]
    public void A_mask_knows_how_much_is_covered()
    {
        TextureMask mask = new(2, 2, 0.5f);
        mask.SetNonMaskable(3, 0.25f);
        mask.Mask(0, 0.6f, TextureMask.MaskOperation.Shift);
        mask.Mask(0, 0.6f, TextureMask.MaskOperation.Shift);
        mask.Mask(3, 1);
        Assert.Equal((1, 0.75f, false), (mask.GetMask(0), mask.GetMask(3), mask.isDone));
        Assert.Equal(1.75f / 3.75f, mask.maskedRatio, 3);
        mask.MaskAll();
        Assert.True(mask.isDone);
        mask.Reset();
        Assert.Equal((0, Color.Clear), (mask.maskedRatio, mask.Tex[0, 0]));
    }

    private static bool[,] Grid(string rows)
    {
        string[] lines = rows.Split('/');
        bool[,] carved = new bool[lines[0].Length, lines.Length];
        for (int x = 0; x < lines[0].Length; x++)
            for (int y = 0; y < lines.Length; y++) carved[x, y] = lines[y][x] != '#';
        return carved;
    }

    /// <summary>Positive if all of it looks up.</summary>
    private static float AreaFromAbove(Mesh mesh)
    {
        float area = 0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            Vector3 from = mesh.Positions[mesh.Triangles[i]];
            area += Vector3.Cross(mesh.Positions[mesh.Triangles[i + 1]] - from, mesh.Positions[mesh.Triangles[i + 2]] - from).Y / 2;
        }
        return area;
    }
}
