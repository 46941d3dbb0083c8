using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public class GeometryTests
{
    [Fact]
    public void Vectors_are_changed_by_axis()
    {
        Assert.Equal(new(0, 2, 0), new Vector3(1, 2, 3).Set(Axis.X | Axis.Z, 0));
        Assert.Equal(new(1, 2), new Vector2(1, 2).Set(Axis.Z, 0));
        Assert.Equal(new(2, -2, 0), new Vector3(2.5f, -1.5f, 0.5f).Rounded());
        Assert.True(new Vector2(1, 0).Rotate(90) == new Vector2(0, 1));
        Assert.True(new Vector3(0.000009f, 0, 0).IsZero());
        Assert.False(new Vector3(0.00001f, 0, 0).IsZero());
    }

    [Fact]
    public void Rectangles_grow_split_and_hold_others()
    {
        Rect ten = new(0, 0, 10, 10);
        Assert.Equal(new(-1, -4, 13, 17), ten.Grown(1, 2, 3, 4));
        Assert.Equal(new(-5, 0, 20, 10), ten.Scale(2, 1));
        Assert.Equal(new(2, 0, 3, 8), new Rect(5, 8, -3, -8).ToPositive());
        Assert.False(ten.Contains(ten));
        Assert.True(ten.Contains(new Rect(1, 1, 2, 2)));
        Assert.Equal([new(0, 0, 3, 10), new(3, 0, 8, 10)], ten.Split([3, 8]));
        Assert.Equal([new(0, 0, 10, 5), new(0, 5, 10, 5)], ten.Split(0, 2));
        Assert.Equal(new(0, -2, 12, 12), ten.Encapsulate(new Vector2(12, -2)));
        Assert.Equal(new(0, 0, 5, 5), new RectInt(0, 0, 1, 1).Encapsulate(5, 5));
        Assert.True(new RectInt(0, 0, 2, 2).Overlaps(new(2, 0, 2, 2), true));
        Assert.False(new RectInt(0, 0, 2, 2).Overlaps(new(2, 0, 2, 2), false));
        Assert.Equal(new(0, 0.5f), new Rect(3, 0, 0, 10).InnerInverseLerp(7, 5));
        foreach (RectPivot pivot in RectPivotsExt.AllPivots)
            Assert.Equal(pivot.NormalizedPosition(), ten.InnerInverseLerp(pivot.RectPosition(ten)));
    }

    [Fact]
    public void Boxes_grow_and_are_cut()
    {
        BoxInt cells = new(default, new(2, 2, 2));
        cells.Encapsulate(new(5, -1, 1));
        Assert.Equal(new(new(0, -1, 0), new(5, 3, 2)), cells);
        Box unit = new(default, Vector3.One / 2);
        Assert.Equal(new(new(-0.25f, 0, 0), new(0.25f, 0.5f, 0.5f)), unit.Extract(Vector3.Zero, new(0.5f, 1, 1), true));
        Assert.Equal(unit, Math3DUtils.GetBounds(unit.GetCorners()));
        Assert.Equal(12, unit.GetEdges().Distinct().Count(edge => Vector3.Distance(edge.From, edge.To) == 1));
        Assert.All(unit.GetPlanes(normalsInside: true), plane => Assert.Equal(0.5f, plane.DistanceTo(unit.Center)));
    }

    [Theory]
    [InlineData(0, 1, 0, 0, 1f)]
    [InlineData(0.5f, -1, 0, 0, 1.5f)]
    [InlineData(0, 0, 0, -1, 3f)]
    [InlineData(2, 1, 0, 0, null)]
    public void A_ray_leaves_the_box_it_starts_in(float from, float x, float y, float z, float? distance)
    {
        Box box = new(default, new(1, 2, 3));
        Assert.Equal(distance != null, box.IntersectRayFromInside(new(new(from, 0, 0), new(x, y, z)), out float found));
        Assert.Equal(distance ?? 0, found);
    }

    [Theory]
    [InlineData(0, 1, 1, 1, 0, 0, 1)] // Side by side.
    [InlineData(2, -1, 2, 1, 1, 0.5f, 1)] // Beyond the end.
    [InlineData(0.25f, -1, 0.25f, 1, 0.25f, 0.5f, 0)] // Crossing.
    [InlineData(0.5f, 2, 0.5f, 2, 0.5f, 0, 4)] // A point.
    public void Segments_are_closest_at(float ax, float ay, float bx, float by, float r1, float r2, float squared)
    {
        Vector3 a = new(ax, ay, 0), b = new(bx, by, 0);
        Assert.Equal(squared, Math3DUtils.SegmentsShortestPath(default, new(1, 0, 0), a, b, out float at1, out float at2));
        Assert.Equal((r1, r2), (at1, at2));
        Assert.Equal(squared, Math2DUtils.SegmentToSegmentSquared(default, new(1, 0), new(ax, ay), new(bx, by)));
    }

    [Fact]
    public void The_nearest_segment_of_a_path_is_found()
    {
        Vector3[] path = [new(0, 0, 0), new(10, 0, 0), new(10, 0, 10)];
        Vector3 from = new(12, 0, 4);
        Assert.True(Math3DUtils.ProjectPointOnPath(from, path, out Vector3 at, out float squared, out int index, out float factor));
        Assert.Equal((new(10, 0, 4), 4, 1, 0.4f), (at, squared, index, factor));
        Assert.False(Math3DUtils.ProjectPointOnPath(new(1, 2, 3), path[..1], out at, out squared, out index, out factor));
        Assert.Equal((new(1, 2, 3), -1, -1, -1), (at, squared, index, factor));

        Assert.True(Math3DUtils.GetNearestPositionOnSegments(
            from, [0, 1], i => [(i, i + 1)], i => path[i], out at, out (int, int) segment, out factor));
        Assert.Equal((new(10, 0, 4), (1, 2), 0.4f), (at, segment, factor));
    }

    [Fact]
    public void Random_points_lie_in_the_triangle_also_in_an_upright_one()
    {
        GameRandom.Seed(1);
        for (int i = 0; i < 200; i++)
        {
            Vector3 point = Math3DUtils.RandomPointInTriangle(default, new(0, 1, 0), new(1, 0, 0));
            Assert.True(point.X >= 0 && point.Y >= 0 && point.X + point.Y <= 1.0001f);
        }
    }

    [Theory]
    [InlineData(0, 0, 5, 0, 0)]
    [InlineData(-3, 0, 0, 90, 0)]
    [InlineData(3, 0, 3, -45, 0)]
    [InlineData(0, 2, 2, 0, 45)]
    [InlineData(0, 0, 0, 0, 0)]
    public void Directions_have_a_yaw_and_a_pitch(float x, float y, float z, float yaw, float pitch)
    {
        Vector3 from = new(1, 2, 3), to = from + new Vector3(x, y, z);
        Math3DUtils.GetYawPitch(from, to, out float foundYaw, out float foundPitch, out float distance);
        Assert.Equal(yaw, foundYaw, 0.01f);
        Assert.Equal(pitch, foundPitch, 0.01f);
        Assert.True(Vector3.Distance(to, Math3DUtils.GetYawPitchPosition(from, foundYaw, foundPitch, distance)) < 0.001f);
    }

    [Fact]
    public void A_child_is_mapped_to_where_its_parent_stands()
    {
        using GameRun run = new();
        SceneObject parent = new("parent"), child = new("child");
        parent.Transform.LocalPosition = new(1, 0, 0);
        parent.Transform.LocalScale = new(2, 2, 2);
        child.Transform.SetParent(parent.Transform, keepWorldPlace: false);
        child.Transform.LocalPosition = new(3, 0, 0);
        Assert.Equal(new(7, 0, 0), Math3DUtils.ChildToParentMatrix(child.Transform, parent.Transform).Translation);
        Assert.Equal(new(4, 0, 0), Math3DUtils.ChildToParentMatrix(child.Transform, parent.Transform, excludeScales: true).Translation);
        Assert.Equal(new(1, 0, 0), Math3DUtils.ChildToParentMatrix(child.Transform, parent.Transform, includeChild: false).Translation);
        Assert.Equal(Matrix4.Identity, Math3DUtils.ChildToParentMatrix(child.Transform, child.Transform));
    }

    [Theory]
    [InlineData(0, 0, 1, 1, 0, 2, 2, 0, true, 1, 1, false)]
    [InlineData(0, 0, 1, 1, 3, 0, 2, 1, false, 0, 0, false)]
    [InlineData(0.1f, 0.3f, 7.7f, 5.9f, 0, 1.3f, 9, 1.3f, true, 1.457f, 1.3f, false)] // With a level one.
    [InlineData(0, 0, 1, 0, 2, 0, 3, 0, false, 0, 0, true)]
    [InlineData(0, 0, 1, 0, 0, 1, 1, 1, false, 0, 0, false)]
    public void Segments_cross_at(
        float ax, float ay, float bx, float by, float cx, float cy, float dx, float dy, bool cross, float x, float y, bool overlap)
    {
        Vector2 a = new(ax, ay), b = new(bx, by), c = new(cx, cy), d = new(dx, dy);
        Assert.Equal(cross, Math2DUtils.SegmentsIntersect(a, b, c, d, out Vector2? at, out bool same));
        Assert.Equal((cross, overlap), (at != null, same));
        if (at != null) Assert.True(Vector2.Distance(at.Value, new(x, y)) < 0.001f, $"{at}");
    }

    [Theory]
    [InlineData(1, 1, 2, 2, true)]
    [InlineData(3, 3, 2, 2, false)]
    [InlineData(0, 1, 0, 2, true)] // Upright.
    [InlineData(1, 0, 2, 0, true)] // Level.
    [InlineData(1, 0.01f, 2, 0, false)]
    public void Points_lie_on_a_segment_from_the_origin(float x, float y, float toX, float toY, bool isOn) =>
        Assert.Equal(isOn, Math2DUtils.IsPointOnSegment(new(x, y), default, new(toX, toY)));

    [Fact]
    public void Circles_meet_in_two_points_or_one()
    {
        Assert.True(Math2DUtils.CircleIntersect(default, 2, new(2, 0), 2, out int count, out Vector2 first, out Vector2 second));
        Assert.Equal(2, count);
        Assert.True(first == new Vector2(1, MathF.Sqrt(3)) && second == new Vector2(1, -MathF.Sqrt(3)));
        Assert.True(Math2DUtils.CircleIntersect(default, 1, new(2, 0), 1, out count, out first, out _));
        Assert.Equal((1, new(1, 0)), (count, first));
        Assert.True(Math2DUtils.CircleIntersect(default, 1.5f, new(1, 0), 0.5f, out _, out first, out _));
        Assert.True(Vector2.Distance(first, new(1.5f, 0)) < 0.001f);
        Assert.False(Math2DUtils.CircleIntersect(default, 1, default, 1, out _, out _, out _));
    }

    [Fact]
    public void Polygons_know_inside_from_outside()
    {
        Vector2[] square = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        Assert.True(Math2DUtils.IsPolyClockwise(square));
        Assert.False(Math2DUtils.IsPolyClockwise([.. square.Reverse()]));
        Assert.True(Math2DUtils.IsPointInPoly(new(0.5f, 0.5f), square));
        Assert.False(Math2DUtils.IsPointInPoly(new(1.5f, 0.5f), square));
        Assert.False(Math2DUtils.IsPointInPoly(new(1, 0.5f), square, preBoundsCheck: true));
        Vector2[] outwards = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
        foreach ((Vector2 expected, Vector2 actual) in outwards.Zip(Math2DUtils.GetPolyOutwards(square)))
            Assert.True(Vector2.Distance(expected, actual) < 0.001f);
        Assert.Equal([new(0, -1), new(10, -1), new(10, 1), new(0, 1)], Math2DUtils.ExpandPolyline([new(0, 0), new(10, 0)], 1));
        Assert.Equal(2, Math2DUtils.SegmentPolyIntersect(new(-1, 0.5f), new(2, 0.5f), square).Count());
    }

    [Fact]
    public void Loops_are_cut_off_a_polygon()
    {
        Vector2[] square = [new(0, 0), new(0, 4), new(4, 4), new(4, 0)];
        Assert.Equal(square, Math2DUtils.RemovePolygonIntersections(square));
        // The upper edge runs too far and comes back through itself.
        Vector2[] looped = [new(0, 0), new(0, 4), new(5, 4), new(4, 5), new(4, 0)];
        Assert.Equal([new(0, 0), new(0, 4), new(4, 4), new(4, 0)], Math2DUtils.RemovePolygonIntersections(looped));
        Assert.Equal(3, Math2DUtils.RemovePolygonIntersections([new(0, 0), new(4, 4), new(4, 0), new(0, 4)]).Count);
    }

    [Theory]
    [InlineData(1, 1, 3)]
    [InlineData(1, -1, 3)]
    [InlineData(-1, 1, 3)]
    [InlineData(-1, -1, 3)]
    [InlineData(2, 0, 3)]
    [InlineData(0, -2, 3)]
    public void A_moving_rectangle_sweeps_over_an_area(float x, float y, float area)
    {
        List<Vector2> swept = Math2DUtils.RectOffsetIntoPolygon(new(5, 5, 1, 1), new(x, y));
        Assert.True(Math2DUtils.IsPolyClockwise(swept));
        float doubled = 0;
        for (int i = 0; i < swept.Count; i++)
            doubled += (swept[i].X - swept.GetRepeat(i - 1).X) * (swept[i].Y + swept.GetRepeat(i - 1).Y);
        Assert.Equal(area, doubled / 2, 0.001f);
    }
}
