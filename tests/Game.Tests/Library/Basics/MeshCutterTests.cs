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
