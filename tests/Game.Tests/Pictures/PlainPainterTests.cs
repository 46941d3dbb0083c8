using Engine;
using Player.Graphics;

namespace Game.Tests.Pictures;

/// <summary>Without a graphics processor, all processors draw faces in main memory.</summary>
public class PlainPainterTests
{
    /// <summary>Nearer to an edge than this, a pixel may count to either side.</summary>
    private const double Doubt = 0.01;

    /// <param name="reach">How far corners lie from each other, as a part of the picture.</param>
    /// <param name="thickness">The same for the third corner and the second.</param>
    [Theory]
    [InlineData(61, 37, 0.1f, 0.1f)]
    [InlineData(203, 70, 0.8f, 0.03f)]
    [InlineData(203, 70, 3, 3)]
    [InlineData(3, 5, 1, 1)]
    public unsafe void Each_pixel_gets_the_depth_of_the_nearest_front(int width, int height, float reach, float thickness)
    {
        Random random = new(width);
        List<Vector3> corners = [];
        for (int i = 0; i < 150; i++)
        {
            Vector3 first = Near(Vector3.Zero, 1.1f), second = Near(first, reach);
            corners.AddRange(first, second, Near(second, thickness));
        }
        Mesh mesh = new() { Positions = [.. corners], Triangles = [.. Enumerable.Range(0, corners.Count)] };
        using MeshStore meshes = new();
        PlainPainter painter = new(notesFaces: false);
        painter.Take([new Paint(Color.White, 0, 0, Surface.Solid, CastsShadow: true).On(meshes.Get(mesh).Single(), Matrix4.Identity)]);

        Vector2Int size = new(width, height);
        // One more number shows whether anything is written behind the picture.
        float[] depths = new float[PlainStrip.RoomFor(size) + 1];
        fixed (float* first = depths) painter.Begin(new(Matrix4.Identity), size, (uint*)first).Finish();

        Assert.Equal(0, depths[^1]);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                Assert.InRange(depths[y * PlainStrip.RowLength(width) + x], Nearest(x, y, -Doubt) - 0.01, Nearest(x, y, Doubt) + 0.01);

        Vector3 Near(Vector3 point, float far) => new(point.X + Any() * far, point.Y + Any() * far, Any() * 0.9f);

        float Any() => random.NextSingle() * 2 - 1;

        // Of the faces in which the pixel's middle lies at least so far.
        double Nearest(int x, int y, double within)
        {
            double nearest = 1;
            for (int i = 0; i < corners.Count; i += 3)
            {
                Vector3 a = InPixels(corners[i]), b = InPixels(corners[i + 1]), c = InPixels(corners[i + 2]);
                (double ab, double bc, double ca) = (Beside(a, b), Beside(b, c), Beside(c, a));
                if (ab + bc + ca <= 0 || ab < within * Length(a, b) || bc < within * Length(b, c) || ca < within * Length(c, a)) continue;
                nearest = Math.Min(nearest, (ab * c.Z + bc * a.Z + ca * b.Z) / (ab + bc + ca));
            }
            return nearest;

            double Beside(Vector3 from, Vector3 to) => (to.Y - from.Y) * (x + 0.5 - from.X) - (to.X - from.X) * (y + 0.5 - from.Y);
        }

        static float Length(Vector3 from, Vector3 to) => ((Vector2)(to - from)).Length;

        Vector3 InPixels(Vector3 corner) => Vector3.Scale(corner + Vector3.One, new(width / 2f, height / 2f, 0.5f));
    }

    [Fact]
    public void Shared_loops_take_each_step_once_and_follow_each_other() => Parallel.For(0, 300, static round =>
    {
        int[] steps = new int[round % 40];
        int complete = 0;
        Crew.Begin(new(steps.Length, i => Interlocked.Increment(ref steps[i])), new(0, static _ => throw new InvalidOperationException()),
            new(9, _ => Interlocked.Add(ref complete, steps.All(static count => count == 1) ? 1 : 0))).Finish();
        Assert.Equal(9, complete);
    });

    [Fact]
    public void What_a_step_throws_reaches_whoever_waits_for_the_loop() =>
        Assert.Throws<ArgumentOutOfRangeException>(static () => Crew.Share(100, static i => ArgumentOutOfRangeException.ThrowIfEqual(i, 70)));
}
