using Engine;
using OstrelExtra;
using Quenlatch.Components;
using Quenlatch.Core;

namespace Game.Tests.Library;

public class TimingTests
{
    [Fact]
    public void Progress_is_told_in_every_frame_until_the_object_goes()
    {
        using GameRun run = new();
        SceneComponent owner = DummyMono.Create("owner", null), leaving = DummyMono.Create("leaving", null);
        run.Frame(0.75);
        List<float> heard = [], cut = [];
        bool isCompleted = false;
        owner.ProgressInTime(1, heard.Add, () => isCompleted = true);
        leaving.ProgressInTime(1, cut.Add, () => cut.Add(99));
        leaving.Object.Active = false;
        run.Frame(0.75);
        run.Frame(0.75);
        Assert.Equal([0.75f, 1.5f, 1], heard);
        Assert.Equal([0.75f], cut);
        Assert.True(isCompleted);
        Assert.Null(leaving.ProgressInTime(0, cut.Add));
    }

    [Fact]
    public void Two_signals_are_waited_for()
    {
        int done = 0;
        WaitForBoth wait = new();
        wait.Start(() => done++);
        wait.Signal2();
        Assert.Equal((0, true), (done, wait.IsWaiting));
        wait.Signal1();
        wait.Signal1();
        Assert.Equal((2, false), (done, wait.IsWaiting));
        wait.Reset();
        wait.Signal();
        Assert.Equal(2, done);
        wait.Signal();
        Assert.Equal(3, done);
    }

    [Fact]
    public void A_limiter_lets_one_call_through_in_its_time()
    {
        IntervalLimiter limiter = new();
        limiter.Setup(1);
        List<bool> passed = [];
        for (int i = 0; i < 5; i++)
        {
            passed.Add(limiter.ShouldContinue());
            limiter.Update(0.5f);
        }
        Assert.Equal([true, false, false, true, false], passed);
    }

    [Fact]
    public void A_ramp_reaches_its_end_and_begins_anew()
    {
        using GameRun run = new();
        Listener listener = new();
        DummyMono.Create("ramp", null).Object.Add<InfiniteAutoLerp>().SetListener(listener);
        run.Play(1.5, 0.3);
        Assert.Equal([0.3f, 0.6f, 0.9f, 1, 0.3f], listener.Heard.Select(t => MathF.Round(t, 3)));
    }

    private sealed class Listener : InfiniteAutoLerp.IListener
    {
        public List<float> Heard { get; } = [];

        public void OnAutoLerp(float t) => Heard.Add(t);
    }

    [Fact]
    public void What_waits_for_the_game_scene_comes_by_its_weight()
    {
        using GameRun run = new();
        GlobalPrioritizedActionQueue queue = GlobalPrioritizedActionQueue.OfferPopupTrigger;
        List<string> done = [];
        bool isReady = false;
        queue.Queue(new(() => done.Add("A"), 1));
        queue.Queue(new(() => done.Add("B"), 2));
        queue.Queue(new(() => done.Add("C"), 1));
        queue.Queue(new(() => done.Add("D"), 9, () => isReady));
        run.Play(0.5);
        GameplayStatics.IsGameplayRootObjectsReady = true;
        FrameTime.Scale = 0;
        run.Play(0.5);
        Assert.Empty(done);
        FrameTime.Scale = 1;
        run.Play(0.3);
        Assert.Equal(["B", "A", "C"], done);
        isReady = true;
        run.Play(0.3);
        queue.Queue(new(() => done.Add("E"), 1));
        queue.RejectAll();
        run.Play(0.3);
        Assert.Equal(["B", "A", "C", "D"], done);
        queue.Queue(new(queue.RejectAll, 2));
        queue.Queue(new(() => done.Add("F"), 1));
        run.Play(0.3);
        Assert.Equal(4, done.Count);
    }
}
