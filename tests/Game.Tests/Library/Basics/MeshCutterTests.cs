using Engine;
using Quenlatch.Tools;

namespace Game.Tests.Library;

public class MeshCutterTests
{
    private const string Block = """<Object id="log" position="3 0 0" rotation="0 90 0" scale="1 1 2"><SceneModel model="block"/></Object>""";

    private static readonly Material Wood = new() { Name = "cut wood" };

    [Fact]
    public void Cuts_a_log_into_closed_pieces_again_and_again()
    {
        using Road road = new(Block, """<Model id="block" vary="0"><Box size="2 2 2"/></Model>""");
        SceneObject log = road["log"];
        // The underside lies at 0.
        SceneObject?[] pieces = MeshCutter.Cut(log, new(0, 1.5f, 0), Vector3.Up, keepRightSide: true, Wood);
        Assert.Same(log, pieces[0]);
        AssertClosed(log, 0, 1.5f);
        AssertClosed(pieces[1]!, 1.5f, 2);

        Assert.Single(MeshCutter.Cut(log, new(0, 1, 0), Vector3.Up, keepRightSide: false, Wood));
        AssertClosed(log, 0, 1);
    }

    [Fact]
    public void A_plane_beside_the_log_leaves_it_whole_or_takes_it_all()
    {
        using Road road = new(Block, """<Model id="block"><Box size="2 2 2"/></Model>""");
        SceneObject log = road["log"];
        Assert.Equal([log, null], MeshCutter.Cut(log, new(0, 3, 0), Vector3.Up));
        SceneObject?[] pieces = MeshCutter.Cut(log, new(0, 3, 0), Vector3.Down);
        Assert.Null(pieces[0]);
        Assert.Equal(2, pieces[1]!.Get<SceneMesh>()!.Box.Max.Y, 0.001);
        road.Wait(0.1);
        Assert.False(log.Exists());
    }

    [Fact]
    public void Triangles_can_share_corners_that_look_the_same()
    {
        MeshMaker maker = new();
        MeshMaker.Corner a = new(Vector3.Zero, Vector3.Up, default, Color.White, default);
        MeshMaker.Corner b = a with { Position = Vector3.Forward }, c = a with { Position = Vector3.Right };
        maker.AddTriangle(new(a, b, c), 0);
        maker.AddTriangle(new(c, b, a with { Position = new(1, 0, 1) }), 1);
        maker.AddTriangle(new(a with { Color = Color.Black }, b, c), 1);
        maker.RemoveDoubles();
        Assert.Equal(5, maker.VertCount);
        Assert.Equal([0, 1, 2], maker.GetMesh().Submeshes[0].Triangles);
        Assert.Equal([2, 1, 3, 4, 1, 2], maker.GetMesh().Submeshes[1].Triangles);
    }

    [Theory]
    [InlineData(0, 8, 12)]
    [InlineData(0.5f, 20, 10.67f)]
    public void A_frame_is_closed_around_its_hole(float radius, int corners, float area)
    {
        Mesh mesh = new();
        HoledQuadGenerator.GenerateInto(mesh, new() { outerRect = new(0, 0, 4, 4), holeRect = new(1, 1, 2, 2), holeRadius = radius });
        Assert.Equal(corners, mesh.Positions.Length);
        float covered = 0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (mesh.Positions[mesh.Triangles[i]], mesh.Positions[mesh.Triangles[i + 1]], mesh.Positions[mesh.Triangles[i
                + 2]]);
            float turned = -Vector3.Cross(b - a, c - a).Z / 2;
            Assert.True(turned >= 0);
            covered += turned;
        }
        Assert.Equal(area, covered, 0.01);
    }

    /// <summary>All faces look outwards, and together they enclose as much as the piece should.</summary>
    private static void AssertClosed(SceneObject piece, float bottom, float top)
    {
        SceneMesh shown = piece.Get<SceneMesh>()!;
        Mesh mesh = shown.DrawnMesh!;
        Assert.Equal(2, mesh.Submeshes.Count);
        Assert.Equal([Wood], shown.SharedMaterials[1..]);
        float volume = 0;
        foreach (Submesh submesh in mesh.Submeshes)
        {
            for (int i = 0; i < submesh.Triangles.Length; i += 3)
            {
                Vector3 At(int corner) => mesh.Positions[submesh.Triangles[i + corner]];
                volume += Vector3.Dot(At(0), Vector3.Cross(At(1), At(2))) / 6;
            }
        }
        Assert.Equal(4 * (top - bottom), volume, 0.001);
        Road.AssertNear((new(1, bottom, -1), shown.Box.Min), (new(5, top, 1), shown.Box.Max));
    }
}
