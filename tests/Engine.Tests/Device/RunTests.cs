namespace Engine.Tests;

/// <summary>What a run owes the program around it: its callbacks, and a clean process afterwards.</summary>
public class RunTests
{
    private static readonly List<string> Calls = [];

    private class Witness : SceneComponent
    {
        protected internal override void OnPaused() => Calls.Add("paused");
        protected internal override void OnResumed() => Calls.Add("resumed");
        protected internal override void OnFocusChanged(bool focused) => Calls.Add($"focus {focused}");
        protected internal override void OnQuit() => Calls.Add("quit");
        protected internal override void OnDisabled() => Calls.Add("disabled");
        protected internal override void OnDestroyed() => Calls.Add("destroyed");
    }

    public RunTests() => Calls.Clear();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_saves_once_and_then_takes_everything_down(bool minimised)
    {
        GameRun run = new();
        new SceneObject("w").Add<Witness>();
        SceneObject off = new("off") { Active = false };
        off.Add<Witness>();
        run.Frame(0.1);
        if (minimised) run.Pause();
        run.Dispose();
        Assert.Equal("paused quit disabled destroyed", string.Join(' ', Calls));
    }

    [Fact]
    public void Minimising_and_restoring_come_in_pairs_and_focus_alone_pauses_nothing()
    {
        using GameRun run = new();
        new SceneObject("w").Add<Witness>();
        run.Resume();
        run.SetFocus(false);
        run.Pause();
        run.Pause();
        run.Resume();
        run.Resume();
        run.SetFocus(true);
        run.SetFocus(true);
        Assert.Equal("focus False paused resumed focus True", string.Join(' ', Calls));
    }

    [Theory]
    [InlineData(0.04, 1)]
    [InlineData(3, 60)]
    public void After_a_hitch_the_game_catches_up_in_short_steps_and_one_picture(double seconds, int steps)
    {
        using GameRun run = new();
        int pictures = 0;
        run.Draw = () => pictures++;
        int before = FrameTime.Frame;
        run.Advance(seconds);
        Assert.Equal((steps, 1), (FrameTime.Frame - before, pictures));
        Assert.Equal(seconds, FrameTime.Seconds, 1e-6);
    }

    [Fact]
    public void What_the_game_missed_is_played_in_quick_motion_and_takes_no_real_time()
    {
        using GameRun run = new();
        int pictures = 0;
        run.Draw = () => pictures++;
        run.Rest(100);
        run.CatchUp(100);
        run.Advance(0.01);
        Assert.InRange(FrameTime.Seconds, 1, 10);
        while (FrameTime.Seconds < 100) run.Advance(0.01);
        Assert.InRange(pictures, 10, 60);
        Assert.Equal(100 + pictures * 0.01, FrameTime.RealSeconds, 1e-6);
        Assert.Equal(FrameTime.RealSeconds, FrameTime.Seconds, 1e-3);
    }

    private class Holder
    {
        public List<object> Things = [];
    }

    private static class Forgetful
    {
        public static readonly Dictionary<string, Holder> Held = [];
        public static Action? Listener;
        public static SceneObject? Gone;
    }

    [Fact]
    public void Static_fields_that_lead_to_destroyed_objects_are_named()
    {
        TypeCatalog.Add(typeof(RunTests).Assembly);
        using (GameRun run = new())
        {
            Witness witness = new SceneObject("w").Add<Witness>();
            Forgetful.Held["a"] = new() { Things = { 1, "b", witness } };
            Forgetful.Listener = () => witness.Enabled = false;
            Forgetful.Gone = witness.Object;
        }
        string all = string.Join('\n', StaticLeaks.Found.Where(l => l.Contains(nameof(Forgetful))));
        Assert.Equal(3, all.Split('\n').Length);
        Assert.Contains("Forgetful.Held still leads to w (Witness)", all);
        Assert.Contains("Forgetful.Listener", all);
        Assert.Contains("Forgetful.Gone still leads to w (SceneObject)", all);

        Forgetful.Held.Clear();
        Forgetful.Listener = null;
        Forgetful.Gone = null;
        new GameRun().Dispose();
        Assert.DoesNotContain(StaticLeaks.Found, l => l.Contains(nameof(Forgetful)));
    }

    [RunState]
    private static class Marked
    {
        public static readonly List<int> List = [];
        public static List<int>? Late;
        public static Holder Made = new();
        public static string Text = "";
        public static double Number;
    }

    [Fact]
    public void What_is_marked_begins_anew_with_each_run()
    {
        TypeCatalog.Add(typeof(RunTests).Assembly);
        using (GameRun run = new())
        {
            Marked.List.Add(1);
            Marked.Made.Things.Add(1);
            (Marked.Late, Marked.Text, Marked.Number) = ([1], "a", 1);
        }
        Assert.Equal((0, null, 0, "", 0), (Marked.List.Count, Marked.Late, Marked.Made.Things.Count, Marked.Text, Marked.Number));
    }

    [Fact]
    public void What_a_run_still_awaited_at_its_end_does_not_go_on_in_the_next()
    {
        TaskCompletionSource late = new();
        bool goesOn = false;
        using (GameRun run = new()) Wait().Forget();
        late.SetResult();
        using (GameRun next = new()) next.Frame(0.1);
        Assert.False(goesOn);

        async Task Wait()
        {
            await late.Task;
            goesOn = true;
        }
    }
}
