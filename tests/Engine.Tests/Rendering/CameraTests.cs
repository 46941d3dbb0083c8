namespace Engine.Tests;

public class CameraTests
{
    private static SceneCamera Camera(bool perspective)
    {
        SceneObject eye = new("eye");
        eye.Transform.Position = new(-74, 108, -74);
        eye.Transform.LocalEulerAngles = new(46, 45, 0);
        SceneCamera camera = eye.Add<SceneCamera>();
        camera.Perspective = perspective;
        return camera;
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Points_find_their_way_to_the_screen_and_back(bool perspective)
    {
        using GameRun run = new();
        Screen.Resize(new(1600, 900));
        SceneCamera camera = Camera(perspective);
        camera.Viewport = new(0.5f, 0, 0.5f, 1);
        camera.Aspect = 800 / 900f;
        Vector3 world = new(3, 4, -5), screen = camera.WorldToScreen(world);
        Assert.InRange(Vector3.Distance(world, camera.ScreenToWorld(screen)), 0, 0.001f);
        Vector3 viewport = camera.WorldToViewport(world), clip = (camera.Projection * camera.View).ProjectPoint(world);
        Assert.InRange(Vector3.Distance(new(viewport.X * 2 - 1, viewport.Y * 2 - 1, clip.Z), clip), 0, 0.0001f);
        Ray ray = camera.ScreenRay((Vector2)screen);
        Assert.InRange(Vector3.Distance(ray.At(Vector3.Distance(ray.Origin, world)), world), 0, 0.01f);
        // x runs to the upper right of the picture, z to the upper left.
        Assert.True(camera.WorldToScreen(world + Vector3.Right) is var right && right.X > screen.X && right.Y > screen.Y);
        Assert.True(camera.WorldToScreen(world + Vector3.Forward) is var left && left.X < screen.X && left.Y > screen.Y);
    }

    [Fact]
    public void The_picture_follows_the_window()
    {
        using GameRun run = new();
        SceneCamera camera = Camera(false);
        int told = 0;
        camera.AspectChanged += _ => told++;
        Assert.Equal(9f / 16, camera.Aspect);
        Screen.Resize(new(1920, 1080));
        Assert.Equal(16f / 9, camera.Aspect);
        Assert.Equal(1, told);
        Assert.Same(camera, SceneCamera.Main);
        camera.Enabled = false;
        Assert.Null(SceneCamera.Main);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Things_know_whether_a_camera_sees_them(bool perspective)
    {
        using GameRun run = new();
        SceneCamera camera = Camera(perspective);
        SceneMesh thing = new SceneObject().Add<SceneMesh>();
        thing.SharedMesh = new Model { Shapes = [new Model.Box()] }.Mesh;
        thing.Transform.Position = camera.ViewportToWorld(new(0.5f, 0.99f, 100));
        Assert.True(thing.IsVisible);
        thing.Transform.Position = camera.ViewportToWorld(new(0.5f, 1.2f, 100));
        Assert.False(thing.IsVisible);
        thing.Transform.Position = camera.ViewportToWorld(new(0.5f, 0.5f, -10));
        Assert.False(thing.IsVisible);
    }

    [Fact]
    public void Own_values_and_materials_stay_with_their_renderer()
    {
        using GameRun run = new();
        Material wood = new() { Color = Color.Red, Gloss = 0.5f };
        SceneMesh first = new SceneObject().Add<SceneMesh>(), second = new SceneObject().Add<SceneMesh>();
        first.SharedMaterial = second.SharedMaterial = wood;
        first.Material.Glow = 0.25f;
        Assert.Equal((0.25f, 0), (first.Material.Glow, wood.Glow));
        second.Values.Set("dissolve", 0.5f);
        second.Values.Set("color", Color.Blue);
        Assert.Equal(0.5f, second.Values.GetNumber("dissolve"));
        Assert.Same(wood, second.DrawnMaterial(0));

        InstanceBatch batch = new(new Mesh());
        for (int i = 0; i < 200; i++) Assert.True(batch.Add(Matrix4.Identity));
        Assert.False(batch.Add(Matrix4.Identity));
        run.Frame(0.1);
        batch.Draw();
        Assert.Same(batch, Assert.Single(InstanceBatch.Drawn));
        run.Frame(0.1);
        Assert.Empty(InstanceBatch.Drawn);
    }
}
