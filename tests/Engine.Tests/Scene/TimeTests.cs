using System.Collections;

namespace Engine.Tests;

public class TimeTests
{
    private class Counter : SceneComponent
    {
        public readonly List<float> Steps = [];
        public int Fixed;

        protected internal override void OnUpdate() => Steps.Add(FrameTime.Step);
        protected internal override void OnFixedUpdate() => Fixed++;
    }

    [Fact]
    public void A_hitch_is_one_step()
    {
        using GameRun run = new();
        Counter counter = new SceneObject().Add<Counter>();
        run.Frame(2.71);
        Assert.Equal([2.71f], counter.Steps);
        Assert.Equal(135, counter.Fixed);

        FrameTime.Scale = 0;
        FrameTime.FixedStep = 0;
        bool waited = false;
        counter.StartRoutine(Steps());
        run.Play(0.5);
        Assert.Equal(135, counter.Fixed);
        Assert.True(waited);

        IEnumerator Steps()
        {
            yield return Wait.RealSeconds(0.25);
            waited = true;
        }
    }

    [Fact]
    public void Routines_wait_for_what_they_yield()
    {
        using GameRun run = new();
        Counter owner = new SceneObject().Add<Counter>();
        List<string> said = [];

        owner.StartRoutine(Steps());
        Assert.Equal(["0 begun", "0 condition held"], said);
        run.Play(0.8);
        Assert.Equal(["0 begun", "0 condition held", "2 frames", "3 null", "4 inner", "6 seconds", "6 end", "7 fixed"], said);

        IEnumerator Steps()
        {
            Say("begun");
            yield return Wait.Until(() => true);
            Say("condition held");
            yield return Wait.Frames(2);
            Say("frames");
            yield return null;
            Say("null");
            yield return owner.StartRoutine(Inner());
            yield return Wait.Seconds(0.2);
            Say("seconds");
            yield return Wait.FrameEnd;
            Say("end");
            yield return Wait.NextFixedStep;
            Say("fixed");
        }

        IEnumerator Inner()
        {
            yield return null;
            Say("inner");
        }

        void Say(string what) => said.Add($"{FrameTime.Frame} {what}");
    }

    [Fact]
    public void Routines_end_with_their_object_not_with_their_component()
    {
        using GameRun run = new();
        Counter owner = new SceneObject().Add<Counter>();
        float progress = 0;
        Routine first = owner.StartRoutine(Grow())!;
        bool went = false;
        owner.StartRoutine(Follow(first));

        run.Frame(0.25);
        owner.Enabled = false;
        run.Frame(0.25);
        Assert.Equal(0.5f, progress);
        owner.Object.Active = false;
        Assert.Null(owner.StartRoutine(Grow()));
        run.Frame(0.25);
        owner.Object.Active = true;
        run.Frame(0.25);
        Assert.Equal(0.5f, progress);
        Assert.False(first.IsCompleted);
        Assert.False(went);

        IEnumerator Grow()
        {
            while (progress < 1)
            {
                yield return null;
                progress += FrameTime.Step;
            }
        }

        IEnumerator Follow(Routine other)
        {
            yield return other;
            went = true;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stopped_routine_tidies_up_whoever_stops_it(bool fromWithin)
    {
        using GameRun run = new();
        Counter owner = new SceneObject().Add<Counter>();
        List<string> said = [];
        owner.StartRoutine(Steps());
        run.Frame(0.1);
        if (!fromWithin) owner.StopRoutines();
        Assert.Equal(["inner", "outer"], said);

        IEnumerator Steps()
        {
            try
            {
                yield return Inner();
            }
            finally
            {
                said.Add("outer");
            }
        }

        IEnumerator Inner()
        {
            try
            {
                yield return null;
                if (fromWithin) owner.Object.Active = false;
                yield return null;
            }
            finally
            {
                said.Add("inner");
            }
        }
    }

    [Fact]
    public void Tasks_resume_in_the_task_step()
    {
        using GameRun run = new();
        List<string> said = [];
        Work().Forget();
        Assert.Equal(["0 nothing to wait for"], said);
        run.Frame(0.1);
        run.Frame(0.1);
        run.Frame(0.1);
        Assert.Equal(["0 nothing to wait for", "2 frames", "3 seconds"], said);

        ManualResetEventSlim posted = new();
        ThreadPool.QueueUserWorkItem(_ =>
        {
            MainThread.Post(() => throw new InvalidOperationException("lost"));
            MainThread.Post(() => Say(MainThread.IsCurrent ? "posted" : "wrong thread"));
            posted.Set();
        });
        posted.Wait();
        run.Frame(0.1);
        Assert.Equal("4 posted", said[^1]);
        Assert.Single(Log.Lines);

        async Task Work()
        {
            await MainThread.Until(() => true);
            Say("nothing to wait for");
            await MainThread.Frames(2);
            Say("frames");
            await MainThread.Seconds(0.1);
            Say("seconds");
        }

        void Say(string what) => said.Add($"{FrameTime.Frame} {what}");
    }

    [Fact]
    public void A_piece_of_work_that_fails_stops_no_other()
    {
        using GameRun run = new();
        string done = "";
        Task work = Piecework.Do(() =>
        {
            Piecework.Then(() => throw new InvalidOperationException("no"));
            Piecework.Then(() => done = "the rest");
        }, default);
        Assert.True(work.IsCompletedSuccessfully);
        Assert.Equal("the rest", done);
        Assert.Contains("no", Assert.Single(Log.Lines).Text);
    }

    [Fact]
    public void Whoever_waits_for_the_next_frame_comes_once_a_frame_and_leaves_no_garbage()
    {
        using GameRun run = new();
        (int rounds, long garbage) = (0, 0);
        Task work = Work();
        for (int i = 0; i < 100; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            run.Frame(0.1);
            if (i >= 50) garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal((100, 0, false), (rounds, garbage, work.IsCompleted));

        async Task Work()
        {
            for (; ; rounds++) await MainThread.NextFrame();
        }
    }

    [Fact]
    public void Numbers_read_the_same_on_every_system()
    {
        System.Globalization.CultureInfo.CurrentCulture = new("de-DE");
        Assert.Equal("1,5", $"{1.5}");
        using GameRun run = new();
        Assert.Equal("1.5", $"{1.5}");
        Assert.Equal("1.5", Task.Run(() => $"{1.5}").Result);
    }
}
