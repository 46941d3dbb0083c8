using System.Globalization;

namespace Engine.Tests;

public class LifeTests
{
    /// <summary>Writes down every callback it gets.</summary>
    private class Witness : SceneComponent
    {
        public static readonly List<string> Calls = [];
        public static void Note(SceneComponent who, string what) => Calls.Add($"{who.Name}.{what}");

        protected internal override void OnCreated() => Note(this, "created");
        protected internal override void OnEnabled() => Note(this, "enabled");
        protected internal override void OnStarted() => Note(this, "started");
        protected internal override void OnUpdate() => Note(this, "update");
        protected internal override void OnDisabled() => Note(this, "disabled");
        protected internal override void OnDestroyed() => Note(this, "destroyed");
    }

    public LifeTests() => Witness.Calls.Clear();

    private static string Taken()
    {
        string calls = string.Join(' ', Witness.Calls);
        Witness.Calls.Clear();
        return calls;
    }

    [Fact]
    public void A_component_lives_through_its_callbacks_in_order()
    {
        using GameRun run = new();
        SceneObject parent = new("p") { Active = false }, child = new("c", parent);
        parent.Add<Witness>();
        child.Add<Witness>().Enabled = false;
        Assert.Equal("", Taken());

        parent.Active = true;
        Assert.Equal("p.created c.created p.enabled", Taken());
        run.Frame(0.1);
        Assert.Equal("p.started p.update", Taken());
        child.Get<Witness>()!.Enabled = true;
        Assert.Equal("c.enabled", Taken());
        parent.Active = false;
        parent.Active = true;
        Assert.Equal("p.disabled c.disabled p.enabled c.enabled", Taken());
        run.Frame(0.1);
        Assert.Equal("c.started p.update c.update", Taken());
        parent.DestroyNow();
        Assert.Equal("p.disabled c.disabled c.destroyed p.destroyed", Taken());
    }

    [Fact]
    public void Destroyed_children_stay_until_the_destroy_step()
    {
        using GameRun run = new();
        SceneObject parent = new("p");
        List<SceneObject> children = [.. Enumerable.Range(0, 3).Select(i => new SceneObject($"{i}", parent))];
        foreach (SceneObject child in children) child.Add<Witness>();
        run.Frame(0.1);
        Taken();

        foreach (SceneObject child in children) child.Destroy();
        Assert.Equal(3, parent.Transform.Children.Count);
        Assert.All(children, c => Assert.True(c.Exists()));
        run.Frame(0.1);
        Assert.Empty(parent.Transform.Children);
        Assert.All(children, c => Assert.False(c.Exists()));
        Assert.Equal("0.update 1.update 2.update 0.disabled 0.destroyed 1.disabled 1.destroyed 2.disabled 2.destroyed", Taken());
    }

    private class Thrower : SceneComponent
    {
        protected internal override void OnUpdate() => throw new InvalidOperationException("no");
    }

    [Fact]
    public void A_throwing_callback_is_logged_and_stops_nobody_else()
    {
        using GameRun run = new();
        new SceneObject("bad").Add<Thrower>();
        new SceneObject("good").Add<Witness>();
        run.Frame(0.1);
        Assert.EndsWith("good.update", Taken());
        Assert.Contains("bad (Thrower)", Assert.Single(Log.Lines).Text);
    }

    private class Switcher : SceneComponent
    {
        public SceneComponent? Other;

        protected internal override void OnUpdate()
        {
            Other!.Enabled = false;
            Other.Enabled = true;
        }
    }

    [Fact]
    public void Who_is_enabled_during_a_step_waits_for_the_next()
    {
        using GameRun run = new();
        Switcher switcher = new SceneObject("s").Add<Switcher>();
        switcher.Other = new SceneObject("w").Add<Witness>();
        run.Frame(0.1);
        Assert.DoesNotContain("update", Taken());
    }

    /// <summary>Begins again in the middle of its start.</summary>
    private class Restless : Witness
    {
        protected internal override void OnStarted()
        {
            Enabled = false;
            Enabled = true;
        }
    }

    [Fact]
    public void Who_is_switched_off_and_on_in_its_start_is_called_once_a_frame()
    {
        using GameRun run = new();
        new SceneObject("r").Add<Restless>();
        run.Frame(0.1);
        Taken();
        run.Frame(0.1);
        Assert.Equal("r.update", Taken());
    }

    private class Wired : SceneComponent
    {
        public DesignerEvent pressed = new();
        public Wired? label;
        public string text = "";
        [NotAuthored] public int clicks;

        public void Show(string value) => text = value;
    }

    [Fact]
    public void A_copy_refers_to_itself_where_its_template_did()
    {
        using GameRun run = new();
        SceneObject outside = new("outside"), template = SceneObject.NewTemplate("t"), inner = SceneObject.NewTemplate("label");
        template.Transform.Adopt(inner.Transform);
        template.Active = false;
        Wired button = template.Add<Wired>(), label = inner.Add<Wired>();
        button.label = label;
        button.clicks = 3;
        label.label = outside.Add<Wired>();
        button.pressed.Wire(new(label, nameof(Wired.Show), CallArgument.Fixed, "hi"));
        template.Add<Witness>();

        SceneObject copy = template.Clone();
        Assert.Equal("", Taken());
        copy.Active = true;
        copy.Active = false;
        copy.Active = true;
        Assert.Equal("t.created t.enabled t.disabled t.enabled", Taken());

        Wired copied = copy.Get<Wired>()!;
        copied.pressed.Invoke();
        Assert.Equal(("hi", ""), (copied.label!.text, label.text));
        Assert.Same(copy.Find("label"), copied.label.Object);
        Assert.Same(outside, copied.label.label!.Object);
        Assert.Equal(0, copied.clicks);
    }

    private static int _runs;
    private static SceneObject? _forgotten;

    [Fact]
    public void A_second_run_in_the_process_starts_afresh_on_any_system()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        RunReset.Register(() => _runs = 0);
        // Takes along what other tests have made outside of a run.
        new GameRun().Dispose();
        string[] logs = [.. Enumerable.Range(0, 2).Select(_ => Play())];
        Assert.Equal(logs[0], logs[1]);

        static string Play()
        {
            using GameRun run = new(seed: 5);
            Assert.Equal(0, _runs++);
            _forgotten = new("forgotten");
            run.Frame(0.5);
            Log.Info($"{GameRandom.Value} {FrameTime.Frame} {FrameTime.Seconds} {_forgotten.InstanceId}");
            Thread worker = new(() => Log.Info($"{1.5}"));
            worker.Start();
            worker.Join();
            Assert.Equal("1.5", Log.Lines[^1].Text);
            return string.Join('\n', Log.Lines);
        }
    }
}
