using System.Collections;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace Game.Tests.Library;

/// <summary>What calls others while the game runs.</summary>
public class HostTests
{
    /// <summary>Writes down its calls, then does something.</summary>
    private class Member(string name, List<string> calls, Action<Member>? act = null) : IUpdatee, IIntervalUpdatee
    {
        public void DoUpdate(float dt, UpdateType updateType, bool realtime)
        {
            calls.Add($"{name} {updateType}{(realtime ? " real" : "")} {dt:0.###}");
            act?.Invoke(this);
        }

        public void DoUpdateInterval(Updater.IntervalUpdate entry)
        {
            calls.Add($"{name} {entry.Elapsed}");
            act?.Invoke(this);
        }
    }

    private static string Take(List<string> calls)
    {
        string text = string.Join(", ", calls);
        calls.Clear();
        return text;
    }

    [Fact]
    public void Members_are_called_for_each_kind_and_time()
    {
        using GameRun run = new();
        List<string> calls = [];
        Member a = new("a", calls);
        Assert.False(Updater.IsRegistered(a));
        Updater.Unregister(a);
        Assert.True(Updater.NotExists);

        TimeManager.Change(0.5f);
        Updater.Register(a, UpdateType.Normal | UpdateType.Late);
        Updater.Register(a);
        Updater.Register(a, UpdateType.Normal | UpdateType.Fixed, realtime: true);
        run.Frame(0.02);
        Assert.Equal("a Fixed real 0.02, a Normal 0.01, a Normal real 0.02, a Late 0.01", Take(calls));
        Scenes.Unload(Scenes.Active);
        Scenes.Create("next");
        Updater.Unregister(a);
        run.Frame(0.02);
        Assert.Equal("a Fixed real 0.02, a Normal real 0.02, a Late 0.01", Take(calls));
        Updater.UnregisterAll(a);
        run.Frame(0.02);
        Assert.Equal("", Take(calls));

        Updater.Universal.Object.DestroyNow();
        Assert.False(Updater.IsRegistered(a));
        Updater.Register(a);
        run.Frame(0.02);
        Assert.Equal("a Normal 0.01", Take(calls));
    }

    [Fact]
    public void Members_come_go_and_fail_during_a_pass()
    {
        using GameRun run = new();
        List<string> calls = [];
        Member late = new("late", calls), gone = new("gone", calls), toggled = new("toggled", calls);
        Updater.Register(new Member("first", calls, first =>
        {
            Updater.Register(late);
            Updater.Unregister(gone);
            Updater.Unregister(toggled);
            Updater.Register(toggled);
            Assert.Equal((true, false, true), (Updater.IsRegistered(late), Updater.IsRegistered(gone), Updater.IsRegistered(toggled)));
            Updater.Unregister(first);
            throw new InvalidOperationException("oops");
        }));
        Updater.Register(gone);
        Updater.Register(toggled);
        run.Frame(1);
        Assert.Equal("first Normal 1, toggled Normal 1", Take(calls));
        Assert.Contains("oops", Assert.Single(Log.Lines).Text);
        run.Frame(1);
        Assert.Equal("toggled Normal 1, late Normal 1", Take(calls));
    }

    [Fact]
    public void Intervals_tick_at_most_once_a_frame()
    {
        using GameRun run = new();
        List<string> calls = [];
        Updater.RegisterInterval(new Member("never", calls), 1, 0);
        Updater.RegisterInterval(new Member("thrice", calls), 1, 3);
        for (int i = 0; i < 20; i++)
        {
            run.Frame(0.25);
            if (i is 0 or 4 or 8) Assert.Equal($"thrice {i / 4}", Take(calls));
            else Assert.Equal("", Take(calls));
        }

        Member endless = new("endless", calls);
        Updater.RegisterInterval(new Member("maker", calls, _ =>
        {
            // Gone again before its first tick.
            Updater.RegisterInterval(endless, 1);
            Updater.UnregisterInterval(endless);
        }), 1, 1);
        Updater.RegisterInterval(endless, 1, realtime: true);
        run.Frame(2.5);
        run.Frame(0.5);
        Assert.Equal("maker 0", Take(calls));
    }

    [Fact]
    public void A_clock_ticks_for_those_who_listen()
    {
        using GameRun run = new();
        CallbackList clock = Updater.Every(1);
        Listening first = new(), second = new();
        int ticks = 0, others = 0;
        first.Begin(clock, () => ticks++);
        second.Begin(clock, () => others++);
        Play(9);
        Assert.Equal((3, 3), (ticks, others));
        second.End();
        Play(4);
        first.End();
        Play(8);
        Assert.Equal((4, 3), (ticks, others));
        first.Begin(clock, () => ticks++);
        Play(1);
        Assert.Equal(5, ticks);

        void Play(int frames)
        {
            for (int i = 0; i < frames; i++) run.Frame(0.25);
        }
    }

    [Fact]
    public void Routines_rest_while_their_owner_is_off_and_end_when_it_is_gone()
    {
        using GameRun run = new();
        List<string> steps = [];
        DummyMono owner = DummyMono.Create("owner", null);
        RoutineRunner runner = RoutineRunner.Global;
        runner.AddRoutine(Steps("a", 3), owner);
        runner.AddRoutine(Steps("once", 0), owner);
        Assert.Equal("a0", Take(steps));
        run.Frame(0.1);
        Assert.Equal("a1", Take(steps));
        owner.Enabled = false;
        run.Frame(0.1);
        owner.Enabled = true;
        Assert.Equal("", Take(steps));
        run.Frame(0.1);
        run.Frame(0.1);
        run.Frame(0.1);
        Assert.Equal("a2, a end", Take(steps));

        IEnumerator removed = Steps("b", 9), added = Steps("d", 9);
        runner.AddRoutine(removed, owner);
        runner.AddRoutine(Adding(), owner);
        run.Frame(0.1);
        Assert.Equal("b0, b1, d0", Take(steps));
        run.Frame(0.1);
        Assert.Equal("d1", Take(steps));
        runner.RemoveRoutine(owner);
        runner.AddRoutine(Steps("c", 9), owner);
        owner.DestroyNow();
        run.Frame(0.1);
        Assert.Equal("c0", Take(steps));

        IEnumerator Steps(string name, int count)
        {
            for (int i = 0; i < count; i++)
            {
                steps.Add(name + i);
                yield return Wait.Seconds(1);
            }
            if (count > 0) steps.Add(name + " end");
        }

        IEnumerator Adding()
        {
            yield return null;
            runner.RemoveRoutine(removed);
            runner.AddRoutine(added, owner);
        }
    }

    [Fact]
    public void Waits_run_at_the_callers_speed()
    {
        using GameRun run = new();
        DummyMono host = DummyMono.Create("host", null);
        List<string> ended = [];
        run.Frame(0.25);
        Start(new WaitForSecondsScaled(1, () => 2), "scaled");
        Start(new WaitForSecondsRealtimeScaled(0), "none");
        Start(new WaitForCountdown(3), "countdown");
        Assert.Equal("none", Take(ended));
        run.Frame(0.25);
        Assert.Equal("", Take(ended));
        run.Frame(0.25);
        Assert.Equal("scaled, countdown", Take(ended));

        void Start(Wait wait, string name) => KZRA.Core.ObjectExtensions.KZRAWait(host, wait, () => ended.Add(name));
    }

    [Fact]
    public void Speeds_multiply_unless_one_overrides()
    {
        using GameRun run = new();
        object screen = new();
        TimeManager.Change(0.5f, identifier: "a");
        TimeManager.Change(4);
        Assert.Equal((2, 0.04f), (FrameTime.Scale, FrameTime.FixedStep));
        TimeManager.Change(0.5f, overrideMult: true);
        TimeManager.Change(3);
        Assert.Equal(0.5f, TimeManager.TimeScale);
        TimeManager.Change(0, -1, true, true, screen);
        Assert.Equal((0, 0), (FrameTime.Scale, FrameTime.FixedStep));
        TimeManager.RemoveTimeEntries(screen);
        TimeManager.RemoveTimeEntries(null);
        Assert.Equal(0.5f, FrameTime.Scale);
        Assert.Single(TimeManager.FindTimeEntries(string.Concat("", "a")));
        Assert.Empty(Log.Lines);
    }

    [Fact]
    public void Timed_speeds_end_once()
    {
        using GameRun run = new();
        List<string> ended = [];
        TimeManager.Change(0.5f, 2, identifier: "slow").OnRemove(() => ended.Add("slow"));
        TimeManager.Change(1, 3, realtime: true, identifier: "other").OnRemove(() => ended.Add("x")).OnRemove(() => ended.Add("other"))
            .OnRemove(() => ended.Add("twice"), append: true);
        TimeManager.RemoveTimeEntries("other");
        Assert.Equal("other, twice", Take(ended));
        run.Play(3, 1);
        Assert.Equal("", Take(ended));
        run.Frame(1);
        Assert.Equal("slow", Take(ended));
        Assert.Equal(1, FrameTime.Scale);

        TimeManager.Change(0, 1);
        Assert.Contains("Stupid time x0 and not realtime", Assert.Single(Log.Lines).Text);
        run.Frame(5);
        run.Frame(5);
        Assert.Equal(0, TimeManager.TimeScale);
    }

    private class Only : SingletonMono<Only>
    {
        public int News { get; private set; }

        protected override void OnNewSingletonInstance() => News++;
    }

    /// <summary>Stands before the singleton and asks for it while the scene wakes.</summary>
    private class Early : SceneComponent
    {
        public Only? Found { get; private set; }

        protected override void OnCreated() => Found = Only.Current;
    }

    [Fact]
    public void One_of_a_kind_is_found_and_told_once()
    {
        using GameRun run = new();
        Assert.Null(Only.Current);
        SceneObject root = new("root") { Active = false };
        Early early = root.Add<Early>();
        Only first = new SceneObject("first", root).Add<Only>();
        Assert.Null(Only.Current);
        root.Active = true;
        Assert.Same(first, early.Found);
        Assert.Equal(1, first.News);

        Only second = new SceneObject("second").Add<Only>();
        Assert.Equal("Multiple SingletonMono of second (Only)", Assert.Single(Log.Lines).Text);
        Assert.Equal((first, 0), (Only.Current, second.News));
        first.DestroyNow();
        Assert.False(Only.HasCurrent);
        Assert.Equal((second, 1, true), (Only.Current, second.News, Only.HasCurrent));
    }
}
