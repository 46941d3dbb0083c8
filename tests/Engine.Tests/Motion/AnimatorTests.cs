/*
 * Drives animators, timelines and skins frame by frame and reads back the arm's angle and the
 * calls that clip events made. NewClip and NewWorker build the usual setting: clips that turn
 * "body/arm" around Z, and a worker with those joints, a Listener and a StateAnimator. Arm and
 * Heard read the results. A GameRun is created first in every test and supplies the frames, and
 * its length in seconds is chosen so that the expected angles can be worked out by hand.
 */
using System.Collections;

namespace Engine.Tests;

public class AnimatorTests
{
    /// <summary>
    /// Clip events call these private methods by name, so renaming one breaks the events that carry
    /// its name.
    /// </summary>
    private class Listener : SceneComponent
    {
        [NotAuthored] public string Heard = "";

        private void OnNothing() => Heard += "nothing ";
        /// <summary>
        /// The sum shows that the text "7" arrived as a number: it is heard as 8. OnNumber doubles
        /// its value for the same reason.
        /// </summary>
        private void OnWhole(int value) => Heard += $"{value + 1} ";
        private void OnNumber(float value) => Heard += $"{value * 2} ";
        private void OnText(string value) => Heard += $"{value} ";
        private void OnThing(SceneObject value) => Heard += $"{value.Name} ";
        /// <summary>
        /// Writes nothing to Heard, so that a test can change the state from within an event and
        /// still see an empty record.
        /// </summary>
        private void OnGone(string state) => Get<StateAnimator>()!.Play(state);
    }

    /// <summary>
    /// Sets no length, while the tests count on one second: at normal speed ten seconds give ten
    /// passages. Without an arm angle the clip has no track and leaves the arm alone.
    /// </summary>
    private static Clip NewClip(string name, bool loop = true, Clip.Event[]? events = null, Vector3? arm = null)
    {
        Clip clip = new() { Name = name, Loop = loop, Events = [.. events ?? []] };
        // The first key is a turn of zero, not the arm's rest of 5 degrees, so half a second
        // towards 80 gives exactly 40.
        if (arm is { } angles)
            clip.Tracks.Add(new() { At = "body/arm", Field = TrackField.Rotation, Keys = [new(0, default), new(1, angles)] });
        return clip;
    }

    /// <summary>
    /// The worker stays inactive until its states are set, so it comes to life with all of them at
    /// hand. The first clip given is the state it starts in.
    /// </summary>
    private static StateAnimator NewWorker(params Clip[] clips)
    {
        SceneObject worker = new("worker") { Active = false };
        SceneObject arm = new("arm", new SceneObject("body", worker));
        // A rest angle other than 0 tells an arm that no clip moves (5) from one that a clip holds
        // at its start (0).
        arm.Transform.LocalEulerAngles = new(0, 0, 5);
        worker.Add<Listener>();
        StateAnimator animator = worker.Add<StateAnimator>();
        // All states take their speed from one parameter. Tests that never set it expect normal
        // speed.
        animator.States = new() { States = [.. clips.Select(c => new StateSet.State { Clip = c, SpeedBy = "haste" })] };
        worker.Active = true;
        return animator;
    }

    /// <summary>
    /// Rounded, so that tests can compare angles exactly.
    /// </summary>
    private static float Arm(StateAnimator animator) => MathF.Round(animator.Object.Find("body/arm")!.Transform.LocalEulerAngles.Z, 2);

    private static string Heard(StateAnimator animator) => animator.Get<Listener>()!.Heard;

    /// <summary>
    /// The cases are doubled speed, a single frame of 3 seconds with three passages in it, frames
    /// of 0.5 that end right on the event and must not count it twice, and a clip that runs
    /// backwards.
    /// </summary>
    [Theory]
    [InlineData(1, 1 / 60.0, 10, 10)]
    [InlineData(2, 1 / 60.0, 10, 20)]
    [InlineData(1, 3, 3, 3)]
    [InlineData(1, 0.5, 3, 3)]
    [InlineData(-1, 0.7, 7, 7)]
    public void A_clip_event_fires_once_for_each_passage(float haste, double frame, double seconds, int expected)
    {
        using GameRun run = new();
        StateAnimator animator = NewWorker(NewClip("chop", events: [new() { At = 0.5f, Call = "OnText", Value = "chop" }]));
        animator.SetParameter("haste", haste);
        run.Play(seconds, frame);
        // Each call leaves "chop " behind, so splitting at the spaces gives one piece more than
        // there were calls.
        Assert.Equal(expected, Heard(animator).Split(' ').Length - 1);
    }

    [Fact]
    public void Events_come_in_order_and_carry_what_the_method_takes()
    {
        using GameRun run = new();
        // Listed out of order on purpose: they have to come by time, 0, 0.2, 0.5, 0.6 and 1, even
        // when one frame covers them all.
        StateAnimator animator = NewWorker(NewClip("act", loop: false, events:
        [
            new() { At = 1, Call = "OnThing", Thing = new SceneObject("axe") },
            new() { At = 0, Call = "OnNothing" },
            new() { At = 0.5f, Call = "OnNumber", Value = "1.5" },
            new() { At = 0.2f, Call = "OnWhole", Value = "7" },
            new() { At = 0.6f, Call = "OnMissing" },
        ]));
        run.Frame(5);
        // The clip does not loop, so a second long frame must add nothing.
        run.Frame(5);
        Assert.Equal("nothing 8 3 axe ", Heard(animator));
        // The unknown method costs one line in the log and does not hold back the event at 1 that
        // follows it.
        Assert.Contains("OnMissing", Assert.Single(Log.Lines).Text);
    }

    [Fact]
    public void A_state_that_an_event_ends_raises_no_more()
    {
        using GameRun run = new();
        StateAnimator animator = NewWorker(
            NewClip("first", events: [new() { At = 0.5f, Call = "OnGone", Value = "second" }, new() { At = 0.6f, Call = "OnText", Value = "late" }]),
            NewClip("second", events: [new() { At = 0, Call = "OnText", Value = "begun" }]));
        // Three seconds would pass both events three times. The call at 0.5 changes the state, so
        // "late" at 0.6 must not come, and the event at 0 of the new state waits for the next
        // frame.
        run.Frame(3);
        Assert.Equal("", Heard(animator));
        run.Frame(0.1);
        Assert.Equal("begun ", Heard(animator));
    }

    [Fact]
    public void States_fade_into_each_other_and_leave_joints_at_rest()
    {
        using GameRun run = new();
        StateAnimator animator = NewWorker(NewClip("idle"), NewClip("raise", loop: false, arm: new(0, 0, 85)),
            NewClip("wave", arm: new(0, 0, 45)));
        string told = "";
        // Added after the worker became active, and still told of "idle": the first state is
        // entered only when a frame runs.
        animator.StateEntered += s => told += $"+{s.State.Clip!.Name} ";
        animator.StateLeft += s => told += $"-{s.State.Clip!.Name} ";
        run.Frame(0.5);
        Assert.Equal(5, Arm(animator));

        // Starts "raise" at its last key, so it holds 85 during the whole fade. Halfway through
        // the 2 seconds the arm is between rest and 85: 5 + 80 / 2 = 45.
        animator.CrossFade("raise", 2, startAt: 1);
        run.Frame(1);
        Assert.Equal(45, Arm(animator));
        Assert.Equal(("idle", "raise"), (animator.Current()?.State.Clip?.Name, animator.Next()?.State.Clip?.Name));
        run.Frame(1);
        Assert.Equal(85, Arm(animator));
        // Playing the state that is already current does not restart it: its time stays at 1 from
        // the start plus 2 seconds of frames.
        animator.Play("raise");
        Assert.Equal(3, animator.Current()?.Time);
        animator.Play(new NameHash("idle").Value);
        run.Frame(0.1);
        // "idle" has no track for the arm, which therefore goes back to rest instead of keeping
        // 85.
        Assert.Equal(5, Arm(animator));
        // During a fade the new state is entered at once and the old one left at the end. Play
        // leaves first and then enters, and the repeated Play of "raise" told nothing.
        Assert.Equal("+idle +raise -idle -raise +idle ", told);

        animator.Play("dance");
        Assert.Contains("dance", Assert.Single(Log.Lines).Text);
        animator.Play("wave");
        // Switching the object off and on starts again from the first state, whatever was playing.
        animator.Object.Active = false;
        animator.Object.Active = true;
        Assert.Equal("idle", animator.Current()?.State.Clip?.Name);
    }

    [Fact]
    public void Idlers_take_turns_while_others_go_on()
    {
        using GameRun run = new();
        Clip idle = NewClip("idle", arm: new(0, 0, 85));
        idle.Idle = true;
        StateAnimator[] idlers = [.. Enumerable.Range(0, 20).Select(_ => NewWorker(idle))];
        StateAnimator busy = NewWorker(NewClip("wave", arm: new(0, 0, 45)));
        StateAnimator.IdlersTakeTurns = true;
        HashSet<StateAnimator> moved = [];
        // Each round lasts one second and compares the arms over the quarter from 0.5 to 0.75, in
        // which an arm that is being animated must have turned.
        for (int second = 0; second < 14; second++)
        {
            run.Frame(0.5);
            float[] before = Array.ConvertAll(idlers, Arm);
            float raised = Arm(busy);
            run.Frame(0.25);
            StateAnimator[] moving = [.. idlers.Where((idler, i) => Arm(idler) != before[i])];
            // Some idler moves in each round, but never more than 10 of the 20.
            Assert.InRange(moving.Length, 1, idlers.Length / 2);
            Assert.NotEqual(raised, Arm(busy));
            moved.UnionWith(moving);
            run.Frame(0.25);
        }
        // Over the 14 rounds each idler must have had its turn at least once.
        Assert.Equal(idlers.Length, moved.Count);
    }

    [Fact]
    public void Joints_that_come_later_are_moved_too()
    {
        using GameRun run = new();
        StateAnimator animator = NewWorker(NewClip("raise", loop: false, arm: new(0, 0, 90)));
        // Takes the arm away with the body, so the next frame runs the clip with nothing to turn.
        animator.Object.Find("body")!.DestroyNow();
        run.Frame(1);
        // New objects under the same names must be found by the path again, without a new state or
        // clip.
        _ = new SceneObject("arm", new("body", animator.Object));
        run.Frame(1);
        Assert.Equal(90, Arm(animator));
    }

    [Fact]
    public void A_layer_covers_the_one_below_by_its_weight()
    {
        using GameRun run = new();
        StateAnimator animator = NewWorker(NewClip("low", loop: false, arm: new(0, 0, 40)));
        // Replaces the states while the animator is active. "high" lies on layer 1 and takes its
        // moment from the parameter "lift" instead of the passing time.
        animator.States = new()
        {
            States =
            [
                new() { Clip = NewClip("low", loop: false, arm: new(0, 0, 40)) },
                new() { Clip = NewClip("high", loop: false, arm: new(0, 0, 80)), Layer = 1, TimeBy = "lift" },
            ],
        };
        animator.SetParameter("lift", 1);
        run.Frame(1);
        Assert.Equal(80, Arm(animator));
        // A quarter of the way from the lower layer to the upper: 40 + 0.25 * (80 - 40) = 50.
        animator.SetLayerWeight(1, 0.25f);
        run.Frame(1);
        Assert.Equal(50, Arm(animator));
        // At 0.5 the upper clip stands at 40, the same as the finished lower one, so the mix is 40
        // at any weight.
        animator.SetParameter("lift", 0.5f);
        run.Frame(1);
        Assert.Equal(40, Arm(animator));
    }

    [Fact]
    public void A_timeline_shows_any_moment_and_says_when_it_is_over()
    {
        using GameRun run = new();
        // Without clips the animator has no state of its own to play, so only the timeline moves
        // the arm.
        StateAnimator figure = NewWorker();
        TimelinePlayer timeline = figure.Object.Add<TimelinePlayer>();
        timeline.Clip = NewClip("opening", loop: false, arm: new(0, 0, 80), events: [new() { At = 1, Call = "OnText", Value = "open" }]);
        timeline.Time = 0.5;
        // Poses the figure at the set time without any frame.
        timeline.Evaluate();
        Assert.Equal(40, Arm(figure));
        int stopped = 0;
        timeline.Stopped += _ => stopped++;
        timeline.Play();
        run.Frame(0.4);
        // Play goes on from 0.5, so 0.4 seconds lead to 0.9 of the way to 80, which is 72, and the
        // event at 1 is still ahead.
        Assert.Equal((0, "", 72), (stopped, Heard(figure), Arm(figure)));
        run.Frame(0.4);
        // One frame beyond the end, to show that Stopped and the event come once only.
        run.Frame(0.4);
        Assert.Equal((1, "open ", 80), (stopped, Heard(figure), Arm(figure)));
    }

    [Fact]
    public void A_skin_follows_its_bones()
    {
        using GameRun run = new();
        StateAnimator figure = NewWorker();
        SceneMesh shown = new SceneObject("coat").Add<SceneMesh>();
        shown.SharedMesh = new() { Positions = [new(0, 1, 0), new(0, 2, 0), new(0, 2, 0)] };
        shown.Mesh = new();
        SceneSkin skin = shown.Object.Add<SceneSkin>();
        skin.Bones = [figure.Object.Find("body")!.Transform, figure.Object.Find("body/arm")!.Transform];
        // Each entry names a vertex, a bone and a share. The last vertex hangs half on the body
        // and half on the arm.
        skin.Weights = [new(0, 0), new(1, 1), new(2, 0, 0.5f), new(2, 1, 0.5f)];
        // A frame with the bones at rest comes first, so that the turn after it is a change
        // against that pose.
        run.Frame(0.1);
        skin.Bones[1].LocalEulerAngles += new Vector3(0, 0, 90);
        run.Frame(0.1);
        // The arm turns (0, 2, 0) into (-2, 0, 0). The shared vertex ends halfway between the two
        // places, at X = -1, and the first one stays with the body.
        Assert.True(shown.Mesh.Positions is [{ Y: 1 }, { X: < -1.99f }, { X: < -0.99f and > -1.01f }]);
    }

    [Fact]
    public void A_steady_frame_makes_no_garbage()
    {
        using GameRun run = new();
        StateAnimator animator = NewWorker(NewClip("wave", arm: new(0, 0, 45), events: [new() { At = 0.5f, Call = "OnNothing" }]));
        // Building its text would allocate with each event. Quiet has a method of the same name
        // and takes the calls from here on.
        animator.Get<Listener>()!.Destroy();
        UiRect bar = Plan.Screen().Add("bar");
        UiSlider slider = bar.Object.Add<UiSlider>();
        slider.Fill = bar.Add("fill");
        slider.Changed.Add(static _ => { });
        animator.Object.Add<Quiet>().Shown = slider;
        animator.Transform.TweenLocalMove(Vector3.One, 1).Loop(kind: LoopKind.Swing);
        // Ten seconds of warming up, so that what is allocated once at the start stays out of the
        // measured ten.
        run.Play(10);
        long before = GC.GetAllocatedBytesForCurrentThread();
        run.Play(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Makes an event, a routine and a slider work in the measured frames without allocating
    /// anything itself.
    /// </summary>
    private class Quiet : SceneComponent
    {
        private int _count;

        [NotAuthored] public UiSlider? Shown;

        private void OnNothing() => _count++;
        protected internal override void OnStarted() => StartRoutine(Count());
        /// <summary>
        /// Gives a value from 0 to 0.9 that follows the count, so the slider's Changed handlers
        /// have something to report.
        /// </summary>
        protected internal override void OnUpdate() => Shown!.Value = _count % 10 / 10f;

        private IEnumerator Count()
        {
            while (true)
            {
                _count++;
                yield return null;
            }
        }
    }
}
