namespace Engine.Tests;

public class TransformTests
{
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"expected {expected}, got {actual}");

    [Theory]
    [InlineData(30, 0, 0)]
    [InlineData(46, 45, 0)]
    [InlineData(350, 120, 33)]
    [InlineData(90, 30, 0)]
    public void Angles_read_back(float x, float y, float z) => Near(new(x, y, z), Quaternion.Euler(x, y, z).EulerAngles);

    [Fact]
    public void Turning_is_left_handed()
    {
        Near(Vector3.Right, Quaternion.Euler(0, 90, 0) * Vector3.Forward);
        Near(Vector3.Down, Quaternion.Euler(90, 0, 0) * Vector3.Forward);
        Near(Vector3.Up, Quaternion.Euler(0, 0, 90) * Vector3.Right);
        Near(new(0.3f, 0, 0.4f), Quaternion.LookRotation(new(0.3f, 0, 0.4f)) * Vector3.Forward * 0.5f);
    }

    [Fact]
    public void A_new_parent_keeps_the_place_that_is_asked_for()
    {
        using GameRun run = new();
        SceneObject parent = new("p"), child = new("c");
        parent.Transform.LocalPosition = new(1, 2, 3);
        parent.Transform.LocalEulerAngles = new(0, 90, 0);
        parent.Transform.LocalScale = new(2, 2, 2);
        child.Transform.LocalPosition = new(5, 0, 0);
        child.Transform.SetParent(parent.Transform);
        Near(new(5, 0, 0), child.Transform.Position);
        Near(Vector3.One, child.Transform.LossyScale);
        Near(new(1.5f, -1, 2), child.Transform.LocalPosition);
        parent.Transform.LocalPosition = new(2, 2, 3);
        Near(new(6, 0, 0), child.Transform.Position);
        child.Transform.SetParent(null, keepWorldPlace: false);
        Near(new(1.5f, -1, 2), child.Transform.Position);
        Assert.Equal(2, Scenes.Active.Roots.Count);
    }

    private class Waker : SceneComponent
    {
        public Vector3 WokeAt { get; private set; }
        protected internal override void OnCreated() => WokeAt = Transform.LocalPosition;
    }

    [Fact]
    public void What_wakes_up_at_the_top_level_is_in_its_place_already()
    {
        using GameRun run = new();
        SceneObject sleeping = new("s") { Active = false }, child = new("c", sleeping);
        sleeping.Transform.LocalPosition = new(5, 0, 0);
        Waker waker = child.Add<Waker>();
        child.Transform.SetParent(null);
        Assert.Equal(new(5, 0, 0), waker.WokeAt);
    }

    [Fact]
    public void A_rectangle_fits_over_another_with_other_anchors()
    {
        using GameRun run = new();
        SceneObject left = SceneObject.NewRect("left"), right = SceneObject.NewRect("right");
        left.UiRect!.SizeDelta = new(800, 600);
        right.UiRect!.SizeDelta = new(300, 500);
        right.Transform.LocalPosition = new(40, -30, 0);
        UiRect target = SceneObject.NewRect("target", left).UiRect!, own = SceneObject.NewRect("own", right).UiRect!;
        target.SetAnchors(new(0, 0.2f), new(0.5f, 1));
        target.Pivot = new(0, 1);
        target.SetOffsets(new(10, 20), new(-30, -40));
        own.SetAnchors(new(0.25f, 0), new(1, 0.5f));
        own.Pivot = new(0.3f, 0.9f);
        own.LocalPosition = new(0, 0, 7);

        Span<Vector3> goal = stackalloc Vector3[4], corners = stackalloc Vector3[4];
        target.WorldCorners(goal);
        own.SetSize(target.Size);
        own.LocalPosition += (Vector3)(Vector2)own.Parent!.VectorFromWorld(goal[0] - own.PointToWorld(own.Rect.Min));
        own.WorldCorners(corners);
        for (int i = 0; i < 4; i++) Near((Vector2)goal[i], (Vector2)corners[i]);
        Assert.Equal(7, own.LocalPosition.Z);
        Assert.Equal(new Vector2(360, 420), target.Size);
    }

    /// <summary>A camera between two that look the same way keeps their view to the last bit, and its picture need not be drawn anew.</summary>
    [Fact]
    public void Between_equal_rotations_nothing_turns()
    {
        Quaternion view = Quaternion.Euler(46, 45, 0);
        for (float t = 0; t <= 1; t += 0.05f) Assert.True(view.Equals(Quaternion.Slerp(view, view, t)));
    }
}
