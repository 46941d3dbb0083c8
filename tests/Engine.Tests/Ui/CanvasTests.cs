namespace Engine.Tests;

public class CanvasTests
{
    private static string Names(IEnumerable<EngineObject> things) => string.Join(' ', things.Select(t => t.Name));

    [Theory]
    [InlineData(1080, 1920, 1, 1080, 1920)]
    [InlineData(540, 1920, 0.5f, 1080, 3840)]
    [InlineData(1920, 960, 0.625f, 3072, 1536)]
    [InlineData(1080, 330, 0.25f, 4320, 1320)]
    public void A_canvas_fills_the_screen(int width, int height, float scale, float inWidth, float inHeight)
    {
        using GameRun run = new();
        UiRect screen = Plan.Screen(), corner = screen.Add("corner", 100, 100);
        corner.SetAnchors(Vector2.One, Vector2.One);
        Vector2 seen = default;
        Screen.Resized += () => seen = screen.Size;
        Screen.Resize(new(width, height));
        Assert.Equal(new Vector2(inWidth, inHeight), screen.Size);
        if (width != 1080) Assert.Equal(screen.Size, seen);
        Assert.Equal(new Vector2(width - 50 * scale, height), corner.PointToScreen(new(-50, 0)));
        Assert.Equal(new Vector2(-50, 0), corner.PointFromScreen(new(width - 50 * scale, height)));
    }

    [Fact]
    public void A_listener_that_fails_stops_neither_the_others_nor_the_window()
    {
        using GameRun run = new();
        bool isTold = false;
        Screen.Resized += () => throw new InvalidOperationException("no");
        Screen.Resized += () => isTold = true;
        Screen.Resize(new(540, 960));
        Assert.True(isTold);
        Assert.Single(Log.Lines);
    }

    private class Mover : SceneComponent
    {
        public int Moves;

        protected internal override void OnCanvasChanged() => Moves++;
    }

    [Fact]
    public void Canvases_draw_by_order_then_by_place()
    {
        using GameRun run = new();
        UiRect back = Plan.Screen(), front = Plan.Screen();
        (back.Object.Name, front.Object.Name) = ("back", "front");
        UiRect panel = back.Add("panel").With<Mover>();
        panel.Add("inner").With<UiCanvas>();
        UiRect raised = panel.Add("raised").With<UiCanvas>(c => c.Order = 1);
        Assert.Equal("back front raised", Names(UiCanvas.InDrawingOrder));
        front.SiblingIndex = 0;
        Assert.Equal("front back raised", Names(UiCanvas.InDrawingOrder));
        back.OwnCanvas!.Order = 2;
        Assert.Equal("front raised back", Names(UiCanvas.InDrawingOrder));
        back.OwnCanvas.Enabled = false;
        Assert.Equal("front", Names(UiCanvas.InDrawingOrder));

        Assert.Equal(0, panel.Object.Get<Mover>()!.Moves);
        panel.SetParent(front);
        Assert.Equal(1, panel.Object.Get<Mover>()!.Moves);
        Assert.Same(front.OwnCanvas, raised.RootCanvas);
        Assert.Equal("front raised", Names(UiCanvas.InDrawingOrder));
    }

    [Fact]
    public void Each_canvas_announces_layout_then_graphics()
    {
        using GameRun run = new();
        UiRect screen = Plan.Screen(), list = screen.Add("list").With<UiColumn>().With<UiFitter>(f => f.Height = Fit.Preferred);
        list.Add(height: 70);
        List<string> said = [];
        screen.OwnCanvas!.LayoutFinished += () => said.Add($"layout {list.Size.Y}");
        screen.OwnCanvas.GraphicsFinished += () => said.Add("graphics");
        run.Frame(0.1);
        Assert.Equal(["layout 70", "graphics"], said);
    }

    [Fact]
    public void Fingers_hit_from_front_to_back()
    {
        using GameRun run = new();
        UiRect screen = Plan.Screen().With<UiShape>();
        UiRect low = screen.Add("low", 300, 300).With<UiShape>(), child = low.Add("child").With<UiShape>();
        UiRect high = screen.Add("high", 200, 200).With<UiShape>();
        UiRect popup = low.Add("popup").With<UiCanvas>(c => c.Order = 5).With<UiShape>();
        popup.AnchoredPosition = new(400, 0);
        screen.Add("aside").With<UiShape>().AnchoredPosition = new(0, 500);
        screen.Add("shine", 500, 500).With<UiShape>(s => s.IsHit = false);
        screen.Add("words", 500, 500).With<UiLabel>();
        Assert.Equal("high child low screen", Hit(540, 960));
        Assert.Equal("popup screen", Hit(940, 960));

        // A mask cuts off its children, not what stands on its own object nor what has left it.
        low.With<UiMask>(m => m.Padding = new(0, 0, 200, 0));
        Assert.Equal("high low screen", Hit(540, 960));
        Assert.Equal("popup screen", Hit(940, 960));
        low.Object.Get<UiMask>()!.Padding = default;

        UiGroup group = low.Object.Add<UiGroup>();
        group.Opacity = 0;
        Assert.Equal("high child low screen", Hit(540, 960));
        group.BlocksHits = false;
        Assert.Equal("high screen", Hit(540, 960));
        Assert.Equal("screen", Hit(940, 960));
        child.With<UiGroup>(g => g.IgnoreParents = true);
        Assert.Equal("high child screen", Hit(540, 960));
        Assert.Equal((0, 1), (UiGroup.OpacityOf(low), UiGroup.OpacityOf(child)));

        high.LocalScale = default;
        child.Object.Active = false;
        Assert.Equal("screen", Hit(540, 960));
    }

    private static string Hit(float x, float y)
    {
        List<UiGraphic> hits = [];
        UiHits.Find(new(x, y), hits);
        return Names(hits);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Canvases_stand_before_the_camera_or_in_the_world(bool perspective)
    {
        using GameRun run = new();
        Screen.Resize(new(1080, 2400));
        SceneCamera camera = new SceneObject("camera").Add<SceneCamera>();
        camera.Perspective = perspective;
        camera.Transform.Position = new(-74, 108, -74);
        camera.Transform.EulerAngles = new(46, 45, 0);

        UiRect near = Plan.Screen().Add("near").With<UiShape>(), far = Plan.Screen().Add("far", 300, 300).With<UiShape>();
        (near.Canvas!.Mode, near.Canvas.PlaneDistance) = (CanvasMode.Camera, 50);
        (far.Canvas!.Mode, far.Canvas.PlaneDistance) = (CanvasMode.Camera, 90);
        near.AnchoredPosition = new(200, -900);

        // Turned to the camera, 4 units wide, on what it looks at.
        UiRect sign = Plan.Screen();
        sign.Object.Name = "sign";
        sign.OwnCanvas!.Mode = CanvasMode.World;
        sign.With<UiShape>().SizeDelta = new(4, 4);
        sign.LocalScale = Vector3.One;
        sign.SetPlace(camera.ScreenToWorld(new(540, 1200, 70)), camera.Transform.Rotation);

        run.Frame(0.1);
        Assert.Equal(new Vector2(1080, 2400), near.Canvas.UiRect!.Size);
        Close(new(740, 300), near.PointToScreen(default));
        Close(new(12, 34), near.PointFromScreen(near.PointToScreen(new(12, 34))));
        Assert.Equal("sign far", Hit(540, 1200));
        Assert.Equal("near", Hit(740 + 49, 300 + 49));

        // While the camera rests, nothing counts as moved.
        int version = near.Version;
        run.Frame(0.1);
        Assert.Equal(version, near.Version);

        camera.Transform.Position += Vector3.Right * 500;
        run.Frame(0.1);
        Assert.Equal("far", Hit(540, 1200));
        Close(new(740, 300), near.PointToScreen(default));

        static void Close(Vector2 expected, Vector2 actual) =>
            Assert.True(Vector2.Distance(expected, actual) < 0.05f, $"expected {expected}, got {actual}");
    }

    private class Seen : SceneComponent, IClipped
    {
        public Rect? Visible;

        public void Clip(Rect visible) => Visible = visible;

        public void OnMasksChanged() => Visible = null;
    }

    [Fact]
    public void A_mask_tells_what_it_leaves_visible()
    {
        using GameRun run = new();
        Screen.Resize(new(540, 960));
        UiRect screen = Plan.Screen(), frame = screen.Add("frame", 400, 600).With<UiMask>(), list = frame.Add("list", 600, 200);
        list.AnchoredPosition = new(100, 0);
        list.With<UiMask>(m => m.Padding = new(1, 2, 3, 4));
        Seen item = list.Add("item").Object.Add<Seen>();
        list.OwnMask!.Register(item);
        run.Frame(0.1);
        Assert.Equal(new Rect(-199, -98, 399, 194), item.Visible);
        // Nothing shows beside the corners of a tilted one.
        list.OwnMask.Padding = default;
        list.AnchoredPosition = default;
        list.Transform.LocalEulerAngles = new(0, 0, 2);
        run.Frame(0.1);
        Assert.Equal(2 * (100 * MathF.Cos(MathF.PI / 90) - 300 * MathF.Sin(MathF.PI / 90)), item.Visible!.Value.Height, 0.01f);
        list.AnchoredPosition = new(1000, 0);
        run.Frame(0.1);
        Assert.Equal(0, item.Visible.Value.Width);
        list.OwnMask.Enabled = false;
        Assert.Null(item.Visible);
    }
}
