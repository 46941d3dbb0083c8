/*
 * Steps tweens and sequences through frames of known length and compares values, callbacks and
 * their order with figures worked out by hand. Most tests use a linear ease so that the value
 * follows directly from the time. Callbacks write into a text, list or counter, which shows both
 * their order and that none came twice. The last two tests need no frames: they look at eases and
 * curves alone.
 */
namespace Engine.Tests;

public class TweenTests
{
    /// <summary>
    /// Allows for the rounding that adds up over many small frames.
    /// </summary>
    private static void Near(float expected, float actual) => Assert.Equal(expected, actual, 0.001f);

    private static void Frames(GameRun run, int count, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++) run.Frame(seconds);
    }

    [Fact]
    public void A_newly_built_pair_kills_its_tweens_and_completes_none()
    {
        using GameRun run = new();
        SceneObject owner = new("owner"), other = new("other");
        string said = "";
        owner.Transform.TweenScale(2, 1).Id(owner, 2).OnKilled(() => said += "killed ").OnCompleted(() => said += "completed ");
        // The pair is built anew here and in the calls below, and the first tween gave its parts
        // separately. All have to match by value, not by reference.
        Tween second = Tween.Number(0, 1, 1, _ => { }).Id((owner, 2)).OnCompleted(() => said += "completed ");
        Tween spared = owner.Transform.TweenLocalMove(Vector3.One, 1).Id(owner, 3);
        run.Frame(0.5);

        Assert.Equal(0, Tweens.Kill(other, 2));
        Assert.Equal(2, Tweens.Kill(owner, 2));
        Assert.False(second.IsRunning);
        Assert.Same(spared, Tweens.Find(owner.Transform));
        Frames(run, 10);
        // Ten more frames have passed, so neither killed tween can still complete later.
        Assert.Equal("killed ", said);
        // A kill leaves the value where it was: at half time the default ease had done 0.75 of the
        // way from 1 to 2.
        Near(1.75f, owner.Transform.LocalScale.X);
        Assert.True(spared.IsCompleted);
        Assert.False(Tweens.Any((owner, 3)));
    }

    /// <summary>
    /// Two loops of 0.4 seconds take eight frames, and the ninth shows that the end holds. Restart
    /// shows 0 where the second loop begins, but stays at 10 after the last.
    /// </summary>
    [Theory]
    [InlineData(LoopKind.Restart, new float[] { 2.5f, 5, 7.5f, 0, 2.5f, 5, 7.5f, 10, 10 })]
    [InlineData(LoopKind.Swing, new float[] { 2.5f, 5, 7.5f, 10, 7.5f, 5, 2.5f, 0, 0 })]
    [InlineData(LoopKind.Grow, new float[] { 2.5f, 5, 7.5f, 10, 12.5f, 15, 17.5f, 20, 20 })]
    public void Loops_restart_swing_or_grow(LoopKind kind, float[] expected)
    {
        using GameRun run = new();
        // A value no loop gives, so a tween that never wrote would be noticed.
        float value = -1;
        Tween.Number(0, 10, 0.4f, v => value = v).Ease(Ease.Linear).Loop(2, kind);
        foreach (float each in expected)
        {
            run.Frame(0.1);
            Near(each, value);
        }
    }

    [Fact]
    public void Finishing_completes_inside_the_call()
    {
        using GameRun run = new();
        Transform moved = new SceneObject().Transform;
        string said = "";
        // With a delay of 3, Finish comes before the tween has started, and must still call all
        // three in order.
        Tween tween = moved.TweenLocalMove(new(4, 0, 0), 1).Delay(3)
            .OnStarted(() => said += "started ").OnCompleted(() => said += "completed ")
            .OnKilled(() => said += "gone");
        run.Frame(0.1);
        tween.Finish();
        Assert.Equal("started completed gone", said);
        Near(4, moved.LocalPosition.X);

        float angle = 0;
        Tween endless = Tween.Number(0, 90, 1, a => angle = a).Loop(-1, LoopKind.Grow);
        run.Frame(2.5);
        // A tween without end finishes the loop it is in: at 2.5 that is the third, so 3 * 90 =
        // 270.
        endless.Finish();
        Near(270, angle);
        // Content writes 0 where it says nothing.
        Tween.Number(0, 90, 1, a => angle = a).Loop(0).Finish();
        Near(90, angle);
    }

    [Fact]
    public void A_kept_tween_runs_again_with_its_delay_and_to_other_ends()
    {
        using GameRun run = new();
        Transform moved = new SceneObject().Transform;
        int completed = 0;
        // Keep lets the tween be used after it has completed. The delay of 0.1 and the run of 0.2
        // fill the first three frames.
        Tween<Vector3> tween = moved.TweenLocalMove(new(10, 0, 0), 0.2f)
            .Ease(Ease.Linear).Delay(0.1f).Keep().OnCompleted(() => completed++);
        Frames(run, 3);
        Assert.Equal(1, completed);

        tween.Restart();
        Near(0, moved.LocalPosition.X);
        // The delay counts again: one frame of waiting, then half of the run.
        Frames(run, 2);
        Near(5, moved.LocalPosition.X);
        // Starts from where the object is now, at 5, and waits out the delay too. Three frames
        // leave 0.2 of the 0.4 seconds, half of the way from 5 to 25, which is 15.
        tween.To(new(25, 0, 0), 0.4f);
        Frames(run, 3);
        Near(15, moved.LocalPosition.X);
        // Goes back to 5, the start given by the last To, and stays paused there until it is
        // released.
        tween.Rewind();
        Frames(run, 3);
        Near(5, moved.LocalPosition.X);
        tween.IsPaused = false;
        Frames(run, 5);
        Near(25, moved.LocalPosition.X);
        // Only the first and the last run reached their end. Those cut short by To and Rewind do
        // not count.
        Assert.Equal(2, completed);
    }

    [Fact]
    public void A_linked_tween_dies_with_its_object_not_with_its_activity()
    {
        using GameRun run = new();
        SceneObject owner = new();
        float value = 0;
        bool killed = false;
        Tween.Number(0, 1, 1, v => value = v).Ease(Ease.Linear).Link(owner).OnKilled(() => killed = true);
        // Inactivity of the linked object must not stop the tween.
        owner.Active = false;
        Frames(run, 3);
        Near(0.3f, value);
        owner.Destroy();
        Frames(run, 3);
        // Of the three frames after Destroy, the tween still moves in one, from 0.3 to 0.4, and is
        // then gone.
        Near(0.4f, value);
        Assert.True(killed);
    }

    [Fact]
    public void Each_tween_keeps_to_its_clock_and_step()
    {
        using GameRun run = new();
        float scaled = 0, real = 0, slow = 0, stepped = 0;
        // Keeps OnMoved from starting a further tween each time it is called.
        bool nested = false;
        Tween.Number(0, 10, 10, v => scaled = v).Ease(Ease.Linear).OnMoved(() =>
        {
            // Begun within a tween step, it waits for the next.
            if (!nested) Tween.Number(0, 1, 1, v => Assert.Equal(2, FrameTime.Frame)).OnCompleted(() => nested = true);
            nested = true;
        });
        Tween.Number(0, 10, 10, v => real = v).Ease(Ease.Linear).RealTime();
        Tween.Number(0, 10, 10, v => slow = v).Ease(Ease.Linear).Speed(0.5f);
        Tween.Number(0, 10, 10, v => stepped = v).Ease(Ease.Linear).Step(TweenStep.Fixed);
        FrameTime.Scale = 2;
        run.Frame(1.01);
        // Each tween gains 1 a second, so the values are the seconds on its clock. At double scale
        // 1.01 seconds become 2.02, real time ignores that, and half speed cancels it.
        Assert.Equal((2.02f, 1.01f, 1.01f, 2.02f), (scaled, real, slow, MathF.Round(stepped, 3)));
        // Gives the tween begun inside the first frame its first move, in frame 2.
        run.Frame(1);
    }

    [Fact]
    public void A_relative_turn_a_hop_and_a_knock_take_their_own_ways()
    {
        using GameRun run = new();
        Transform turned = new SceneObject().Transform, hopping = new SceneObject().Transform, knocked = new SceneObject().Transform;
        // From 350 to 20 the short way is 30 degrees forward, so half of it reads as 365 - 360 =
        // 5.
        turned.LocalEulerAngles = new(0, 350, 0);
        turned.TweenLocalRotate(Quaternion.Euler(0, 20, 0), 1).Ease(Ease.Linear);
        hopping.TweenJump(new(8, 0, 0), height: 3, 1, hops: 2);
        knocked.TweenPunchScale(Vector3.One, 1, swings: 4, elasticity: 0);
        run.Frame(0.5);
        Near(5, turned.LocalEulerAngles.Y);
        run.Frame(0.25);
        // Each of the two hops covers 4. At 0.75 the second is at its top: 4 + 2 = 6 across and 3
        // up.
        Assert.Equal(new(6, 3, 0), hopping.LocalPosition);
        run.Frame(0.15);
        Near(1, knocked.LocalScale.X);
        run.Frame(0.1);
        Near(20, turned.LocalEulerAngles.Y);
        Assert.Equal(new(8, 0, 0), hopping.LocalPosition);

        hopping.TweenPath([new(8, 0, 6), new(8, 0, 8)], 1, smooth: false).Ease(Ease.Linear);
        run.Frame(0.5);
        // Half of the whole length of 8, counted from (8, 0, 0). Equal time for each leg would
        // give 6.
        Assert.Equal(new(8, 0, 4), hopping.LocalPosition);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(10)]
    public void Calls_in_a_sequence_find_things_in_place_however_long_the_frames(double frame)
    {
        using GameRun run = new();
        Transform moved = new SceneObject().Transform;
        List<string> said = [];
        // Within one loop the first move takes 0 to 0.2 and the scale, joined to it, 0 to 0.1.
        // After the pause the call comes at 0.5, and the second move runs until 0.7. The inserted
        // number ends at 0.65, before the loop does.
        Tween sequence = Tween.Sequence()
            .Call(() => said.Add("begin"))
            .Append(moved.TweenLocalMove(new(1, 0, 0), 0.2f).Relative())
            .Join(moved.TweenScale(2, 0.1f).From(Vector3.One))
            .Pause(0.3f)
            .Call(() => said.Add($"{moved.LocalPosition.X:0.#} {moved.LocalScale.X}"))
            .Append(moved.TweenLocalMove(new(1, 0, 0), 0.2f).Relative())
            .Insert(0, Tween.Number(0, 1, 0.65f, _ => { }).OnCompleted(() => said.Add("inserted")))
            .Loop(2, LoopKind.Grow)
            .OnCompleted(() => said.Add("end"));
        while (!sequence.IsCompleted) run.Frame(frame);
        Near(4, moved.LocalPosition.X);
        // Both moves are relative, so each loop adds 2 and the calls find 1 and then 3. A frame of
        // 10 seconds must still stop at each call with everything in place.
        Assert.Equal(["1 2", "3 2"], said.Where(s => s.Contains(' ')));
        Assert.Equal(("begin", 2, "end"), (said[0], said.Count(s => s == "inserted"), said[^1]));
    }

    [Fact]
    public void A_call_can_end_its_sequence_within_a_long_frame()
    {
        using GameRun run = new();
        string said = "";
        Sequence sequence = Tween.Sequence();
        Tween part = Tween.Number(0, 1, 1, _ => { }).OnKilled(() => said += "part ");
        // The call kills the sequence in the midst of a frame that would cover many loops. Neither
        // the next call nor another loop may run, and the parts are told before the whole.
        sequence.Append(part).Call(sequence.Kill).Call(() => said += "late ").Loop().OnKilled(() => said += "all");
        run.Frame(9);
        Assert.Equal("part all", said);
    }

    [Fact]
    public void A_swinging_sequence_runs_back_the_way_it_came()
    {
        using GameRun run = new();
        Transform moved = new SceneObject().Transform;
        int calls = 0;
        // The call lies between the moves, so it is passed once on the way out and once on the way
        // back.
        Tween.Sequence().Append(moved.TweenLocalMove(new(4, 0, 0), 0.2f).Ease(Ease.Linear)).Call(() => calls++)
            .Append(moved.TweenLocalMove(new(4, 2, 0), 0.2f).Ease(Ease.Linear)).Loop(2, LoopKind.Swing);
        foreach (Vector3 expected in new Vector3[] { new(2, 0, 0), new(4, 0, 0), new(4, 1, 0), new(4, 2, 0), new(4, 1, 0), new(4, 0, 0), new(2, 0,
            0), default })
        {
            run.Frame(0.1);
            Assert.True(Vector3.Distance(expected, moved.LocalPosition) < 0.001f, $"{expected}, not {moved.LocalPosition}");
        }
        Assert.Equal(2, calls);
    }

    [Fact]
    public void A_failing_tween_stops_alone()
    {
        using GameRun run = new();
        float value = 0;
        Tween.Number(0, 1, 1, _ => throw new InvalidOperationException("no"));
        Tween.Number(0, 1, 1, v => value = v);
        Frames(run, 10);
        Assert.Equal(1, value);
        // One line after ten frames: the tween was dropped at its first failure and not tried
        // again.
        Assert.Single(Log.Lines);
    }

    [Fact]
    public void Eases_run_from_end_to_end_without_a_leap()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // In steps of a thousandth, a change of 0.05 can only be a jump, even in the steepest
            // ease.
            for (int i = 0; i < 1000; i++)
                Assert.True(MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < 0.05f, $"{ease} leaps at {i}");
        }
        Near(0.75f, Ease.OutQuad.At(0.5f));
        Near(0.5f, Ease.InOutCubic.At(0.5f));
        // Values between the ends may go beyond 1, so only the ends are fixed for all eases.
        Assert.True(Ease.OutBack.At(0.7f) > 1);
    }

    [Fact]
    public void A_curve_meets_its_keys_holds_its_ends_and_never_overshoots()
    {
        Curve curve = new(new(0, 2), new(1, 5), new(2, 5), new(3, 0, 0), new(4, 8, 0));
        // Before the first key and after the last, the curve keeps their values, 2 and 8.
        Assert.Equal([2, 2, 5, 5, 0, 8, 8], new float[] { -1, 0, 1, 2, 3, 4, 9 }.Select(curve.At));
        Near(5, curve.At(1.5f));
        Near(4, curve.At(3.5f));
        // The keys up to 3 lie between 0 and 5, and so must everything between them, also beside
        // the level stretch from 1 to 2.
        for (float time = 0; time < 3; time += 0.01f) Assert.InRange(curve.At(time), -0.001f, 5.001f);
        Near(0.25f, new Curve(new(0, 0), new(1, 1)).At(0.25f));
    }
}
