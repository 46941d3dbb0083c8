using System.Diagnostics;

namespace Engine.Tests;

/// <summary>What fingers, mouse and wheel do to the interface.</summary>
public class PointerTests
{
    private static readonly Vector2 Middle = new(540, 960);

    /// <summary>Writes down what it hears.</summary>
    private abstract class Ear : SceneComponent
    {
        public static readonly List<string> Heard = [];

        protected void Note(string what) => Heard.Add($"{Name}.{what}");
    }

    private class PressEar : Ear, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IClick
    {
        public Action? Clicked;

        public void OnPointerEnter(PointerEvent e) => Note("enter");
        public void OnPointerExit(PointerEvent e) => Note("exit");
        public void OnPointerDown(PointerEvent e) => Note("down");
        public void OnPointerUp(PointerEvent e) => Note("up");

        public void OnClick(PointerEvent e)
        {
            Note("click");
            Clicked?.Invoke();
        }
    }

    private class DragEar : Ear, IDragBegin, IDrag, IDragEnd
    {
        public bool TakesDrags { get; set; } = true;

        public void OnDragBegin(PointerEvent e) => Note("begin");
        public void OnDrag(PointerEvent e) => Note($"drag {e.Delta.X:0}");
        public void OnDragEnd(PointerEvent e) => Note("end");
    }

    private class WheelEar : Ear, IWheel
    {
        public void OnWheel(PointerEvent e) => Note($"wheel {e.Notches}");
    }

    public PointerTests() => Ear.Heard.Clear();

    private static string Heard(GameRun run)
    {
        run.Frame(0.1);
        string heard = string.Join(' ', Ear.Heard);
        Ear.Heard.Clear();
        return heard;
    }

    [Fact]
    public void A_press_and_release_in_one_frame_click_what_blocks_hits_though_unseen()
    {
        using GameRun run = new();
        int clicks = 0;
        UiRect group = Plan.Screen().Add("group").With<UiGroup>(g => g.Opacity = 0);
        group.Add("ok").With<UiImage>().With<UiButton>(b => b.Click.Add(() => clicks++));
        RawInput.Click("ok");
        run.Frame(0.1);
        Assert.Equal(1, clicks);
        Assert.True(Assert.Single(Input.Fingers).BeganOverInterface);

        group.Object.Get<UiGroup>()!.BlocksHits = false;
        RawInput.Click("group/ok");
        run.Frame(0.1);
        Assert.Equal(1, clicks);
        Assert.False(Assert.Single(Input.Fingers).BeganOverInterface);
        Assert.Throws<ArgumentException>(() => RawInput.Click("no such thing"));

        // Nobody touches the game through a film.
        group.Object.GetInParents<UiCanvas>()!.CoversAll = true;
        RawInput.Click("group/ok");
        run.Frame(0.1);
        Assert.True(Assert.Single(Input.Fingers).BeganOverInterface);
    }

    [Fact]
    public void Events_go_to_the_nearest_that_handles_them()
    {
        using GameRun run = new();
        UiRect card = Plan.Screen().Add("card", 400, 400).With<UiImage>().With<PressEar>();
        card.Add("icon").With<UiImage>();
        card.Add("plus", 50, 50).With<UiImage>().With<PressEar>();

        RawInput.Move(0, Middle);
        Assert.Equal("plus.enter card.enter", Heard(run));
        RawInput.Press(0, Middle);
        Assert.Equal("plus.down", Heard(run));
        RawInput.Lift(0);
        Assert.Equal("plus.up plus.click", Heard(run));
        RawInput.Click("icon");
        card.Find("plus")!.Object.Active = false;
        Assert.Equal("card.down card.up card.click", Heard(run));
        card.AnchoredPosition = new(1000, 0);
        Assert.Equal("card.exit", Heard(run));
    }

    [Theory]
    [InlineData(11, true, "in.down in.up in.click")]
    [InlineData(12, true, "in.down in.up out.begin out.drag 12 out.end")]
    [InlineData(12, false, "in.down in.up")]
    public void From_12_units_on_a_finger_drags_and_does_not_click(float way, bool takesDrags, string expected)
    {
        using GameRun run = new();
        Screen.Resize(new(540, 960));
        Plan.Screen().Add("out", 600, 600).With<UiImage>().With<DragEar>(d => d.TakesDrags = takesDrags)
            .Add("in", 300, 300).With<UiImage>().With<PressEar>();
        Vector2 start = Middle / 2;
        RawInput.Move(0, start);
        Heard(run);
        RawInput.Press(0, start);
        RawInput.Move(0, start + new Vector2(way / 2, 0));
        RawInput.Lift(0);
        Assert.Equal(expected.Replace("12", "6"), Heard(run));
    }

    [Fact]
    public void A_press_is_taken_back_on_leaving_and_by_what_vanishes()
    {
        using GameRun run = new();
        UiRect screen = Plan.Screen();
        UiRect back = screen.Add("back", 400, 400).With<UiImage>().With<PressEar>();
        UiRect front = screen.Add("front").With<UiImage>().With<PressEar>(e => e.Clicked = e.Object.DestroyNow);
        RawInput.Press(0, Middle);
        Assert.Equal("front.enter front.down", Heard(run));
        front.Object.Active = false;
        RawInput.Lift(0);
        Assert.Equal("back.enter", Heard(run));

        front.Object.Active = true;
        RawInput.Click("front");
        RawInput.Click("front");
        Assert.Equal("back.exit front.enter front.down front.up front.click back.enter back.down back.up back.click", Heard(run));
        Assert.Empty(Log.Lines);
        Assert.True(back.Exists());
    }

    [Theory]
    [InlineData(0.4, 0.05, 1)]
    [InlineData(0.4, 0.3, 0)]
    [InlineData(0.1, 0, 0)]
    public void What_is_new_answers_presses_that_were_made_when_it_had_been_seen_for_a_moment(double frame, double ago, int clicks)
    {
        using GameRun run = new();
        int clicked = 0;
        Plan.Screen().Add("ok").With<UiImage>().With<UiButton>(b => b.Click.Add(() => clicked++));
        run.Advance(0.1);
        Input.IgnorePresses(0.2);
        RawInput.Press(0, Middle, Stopwatch.GetTimestamp() - (long)(ago * Stopwatch.Frequency));
        RawInput.Lift(0);
        run.Advance(frame);
        Assert.Equal(clicks, clicked);
    }

    [Fact]
    public void A_finger_that_rests_clicks_what_moves_from_under_it_but_nothing_that_is_covered()
    {
        using GameRun run = new();
        UiRect screen = Plan.Screen(), ok = screen.Add("ok").With<UiImage>().With<PressEar>();
        RawInput.Press(0, Middle);
        run.Frame(0.1);
        ok.AnchoredPosition = new(0, 200);
        RawInput.Lift(0);
        Assert.EndsWith("ok.up ok.click", Heard(run));

        ok.AnchoredPosition = default;
        RawInput.Press(0, Middle);
        run.Frame(0.1);
        screen.Add("cover").With<UiImage>().With<PressEar>();
        RawInput.Lift(0);
        Assert.EndsWith("ok.up", Heard(run));
    }

    [Fact]
    public void A_tap_counts_however_slow_the_frames_are()
    {
        using GameRun run = new();
        RawInput.Press(0, Middle);
        run.Frame(0.1);
        Finger finger = Assert.Single(Input.Fingers);
        run.Frame(0.6);
        RawInput.Lift(0, held: 0.1);
        run.Frame(0.1);
        Assert.True(finger.IsTap);
    }

    [Theory]
    [InlineData(0.2, 0, true, false)]
    [InlineData(0.4, 0, false, false)]
    [InlineData(0.2, 13, false, false)]
    [InlineData(0.2, 60, false, true)]
    [InlineData(0.3, 60, false, false)]
    public void Taps_and_swipes_are_short(double seconds, float way, bool isTap, bool isSwipe)
    {
        using GameRun run = new();
        RawInput.Press(0, Middle);
        run.Frame(0.1);
        Finger finger = Assert.Single(Input.Fingers);
        RawInput.Move(0, Middle + new Vector2(0, way));
        run.Frame(seconds);
        Assert.Equal(isSwipe, finger.IsSwipe);
        Assert.Equal(way, (finger.Position - finger.PreviousPosition).Y);
        RawInput.Move(0, Middle + new Vector2(0, way + 1));
        RawInput.Lift(0);
        run.Frame(0);
        Assert.Equal((isTap, false, true), (finger.IsTap, finger.IsSwipe, finger.IsLifted));
        run.Frame(0.1);
        Assert.Empty(Input.Fingers);
    }

    [Fact]
    public void The_wheel_spreads_two_fingers_or_turns_what_takes_it()
    {
        using GameRun run = new();
        Plan.Screen().Add("list", 300, 300).With<UiImage>().With<WheelEar>();
        Vector2 beside = new(100, 100);
        RawInput.Move(0, Middle);
        RawInput.TurnWheel(-2);
        Assert.Equal("list.wheel -2", Heard(run));
        Assert.Empty(Input.Fingers);

        RawInput.Move(0, beside);
        RawInput.TurnWheel(0, sideways: 5);
        run.Frame(0.1);
        Assert.Empty(Input.Fingers);
        RawInput.TurnWheel(1);
        run.Frame(0.1);
        RawInput.TurnWheel(2);
        Assert.Equal((beside, new Vector2(300, 100)), (Input.Fingers[0].Position, Input.Fingers[1].Position));
        run.Frame(0.1);
        Assert.Equal((200, 220), Distances());
        run.Frame(0.1);
        Assert.Equal((220, 266.2f), Distances());
        run.Frame(0.1);
        Assert.All(Input.Fingers, f => Assert.Equal((true, false, false, false), (f.IsLifted, f.IsTap, f.IsSwipe, f.BeganOverInterface)));
        run.Frame(0.1);
        Assert.Empty(Input.Fingers);

        static (float, float) Distances()
        {
            Finger resting = Input.Fingers[0], moving = Input.Fingers[1];
            return (MathF.Round(Vector2.Distance(resting.PreviousPosition, moving.PreviousPosition), 2),
                MathF.Round(Vector2.Distance(resting.Position, moving.Position), 2));
        }
    }

    [Fact]
    public void Escape_is_the_way_back_once_for_each_press()
    {
        using GameRun run = new();
        RawInput.KeyDown(Key.Escape);
        run.Frame(0.1);
        Assert.True(Input.Back);
        RawInput.KeyDown(Key.Escape);
        run.Frame(0.1);
        Assert.False(Input.Back);
        Assert.True(Input.IsDown(Key.Escape));
        RawInput.KeyUp(Key.Escape);
        run.Frame(0.1);
        Assert.True(Input.WentUp(Key.Escape));
    }

    [Fact]
    public void A_thing_in_the_world_is_tapped_where_the_camera_shows_it()
    {
        using GameRun run = new();
        SceneObject eye = new("eye"), saw = new("saw");
        eye.Transform.LocalEulerAngles = new(46, 45, 0);
        eye.Transform.Position = eye.Transform.Forward * -100;
        SceneCamera camera = eye.Add<SceneCamera>();
        saw.Transform.Position = new(8, 0, 3);
        BoxCollider shape = saw.Add<BoxCollider>();
        shape.Center = new(0, 5, 0);
        RawInput.Click("saw");
        run.Frame(0.1);
        Finger finger = Assert.Single(Input.Fingers);
        Assert.False(finger.BeganOverInterface);
        Assert.True(shape.Hit(camera.ScreenRay(finger.Position), out _));
    }
}
