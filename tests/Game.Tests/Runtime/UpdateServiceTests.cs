using Brackwen.Updating;
using Engine;
using GameFrameworkV1;

namespace Game.Tests.Runtime;

public class UpdateServiceTests
{
    /// <summary>Writes down its calls, then does something.</summary>
    private class Member(string name, List<string> calls, Action? act = null) : IUpdatable
    {
        public void Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed)
        {
            calls.Add($"{name} {currentFrameDelta:0.###} {count} {timeUsed:0.###}");
            act?.Invoke();
        }
    }

    private static string Take(List<string> calls)
    {
        string text = string.Join(", ", calls);
        calls.Clear();
        return text;
    }

    [Fact]
    public void A_phase_runs_when_its_interval_is_over()
    {
        using GameRun run = new();
        UpdateService service = new();
        service.InitializeAsync();
        List<string> calls = [];
        Member second = new("second", calls);
        service.Register(UpdatePhase.Normal_1s, second);
        service.Register(UpdatePhase.Normal_1s, second);
        run.Frame(2.7);
        Assert.Equal("second 2.7 2 2", Take(calls));
        run.Frame(0.29);
        Assert.Equal("", Take(calls));
        run.Frame(0.02);
        Assert.Equal("second 0.02 1 1", Take(calls));

        service.Register(UpdatePhase.Normal_5Frame, new Member("fifth", calls));
        service.Unregister(UpdatePhase.Normal_1s, second);
        run.Play(0.9);
        Assert.Equal("fifth 0.1 1 0.5", Take(calls));
    }

    [Fact]
    public void Every_kind_of_step_has_its_own_time()
    {
        using GameRun run = new();
        UpdateService service = new();
        service.InitializeAsync();
        List<string> calls = [];
        service.Register(UpdatePhase.LateRealtime, new Member("late real", calls));
        service.Register(UpdatePhase.Normal, new Member("normal", calls));
        service.Register(UpdatePhase.NormalRealtime, new Member("real", calls));
        service.Register(UpdatePhase.Fixed, new Member("fixed", calls));
        FrameTime.Scale = 0.5f;
        run.Frame(0.04);
        Assert.Equal("fixed 0.02 1 0.02, normal 0.02 1 0.02, real 0.04 1 0.04, late real 0.04 1 0.04", Take(calls));

        BasicNumber speed = new(3);
        service.TimeScaler.AddMultiplier(speed);
        service.TimeScaler.AddMultiplier(new BasicNumber(0.5));
        speed.SetValue(4);
        service.Unregister(UpdatePhase.Fixed, new Member("", calls));
        run.Frame(0.02);
        Assert.Equal("normal 0.02 1 0.02, real 0.04 1 0.04, late real 0.04 1 0.04", Take(calls));
        service.TimeScaler.RequestPause(this);
        service.TimeScaler.RequestPause(this);
        service.TimeScaler.UnrequestPause(this);
        run.Frame(0.02);
        Assert.StartsWith("fixed 0 1 0, normal 0 1 0", Take(calls));
    }

    [Fact]
    public void Members_come_go_and_fail_during_a_pass()
    {
        using GameRun run = new();
        UpdateService service = new();
        service.InitializeAsync();
        List<string> calls = [];
        Member gone = new("gone", calls), late = new("late", calls);
        service.Register(UpdatePhase.Normal, new Member("first", calls, () =>
        {
            service.Unregister(UpdatePhase.Normal, gone);
            service.Register(UpdatePhase.Normal, late);
            throw new InvalidOperationException("oops");
        }));
        service.Register(UpdatePhase.Normal, gone);
        service.Register(UpdatePhase.Normal, new Member("last", calls));
        run.Frame(1);
        Assert.Equal("first 1 1 1, last 1 1 1", Take(calls));
        Assert.Contains(Log.Lines, line => line.Text.Contains("oops"));
        run.Frame(1);
        Assert.Equal("first 1 1 1, late 1 1 1, last 1 1 1", Take(calls));

        service.Register(UpdatePhase.NormalRealtime, new Member("ending", calls, service.Terminate));
        service.Register(UpdatePhase.NormalRealtime, new Member("after the end", calls));
        run.Frame(1);
        service.Register(UpdatePhase.Normal, late);
        run.Frame(1);
        Assert.EndsWith("ending 1 1 1", Take(calls));
    }

    [Fact]
    public void It_is_active_while_the_player_looks_and_nobody_blocks()
    {
        using GameRun run = new();
        UpdateService service = new();
        service.InitializeAsync();
        List<bool> told = [];
        service.IsActive.OnValueChanged += () => told.Add(service.IsActive.Value);
        service.Register(UpdatePhase.Normal, new Member("", []));
        run.SetFocus(false);
        service.BlockUpdate(this);
        run.SetFocus(true);
        service.BlockUpdate(this);
        service.UnblockUpdate(this);
        run.Pause();
        run.Resume();
        Assert.Equal([true, false, true, false, true], told);
        Assert.Contains(Log.Lines, line => line.Text.Contains("[OnOff] on->off at "));
    }

    [Fact]
    public void Equal_wishes_share_a_phase()
    {
        Assert.Same(UpdatePhase.Normal_HalfSecond, Get(0.5f));
        Assert.Same(Get(3), Get(3));
        Assert.NotSame(UpdatePhase.Normal_3s, Get(3));

        static UpdatePhase Get(float interval) =>
            UpdatePhase.GetOrCreate(UpdateType.Normal, false, UpdatePhase.IntervalType.Second, interval);
    }
}
