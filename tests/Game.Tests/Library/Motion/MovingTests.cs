using System.Collections;
using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class MovingTests
{
    private class Curtain : TransitionOverlay
    {
        public readonly List<string> News = [];

        protected override IEnumerator TransitionIn(float time, bool realtime) => Move("in", time);

        protected override IEnumerator TransitionOut(float time, bool realtime) => Move("out", time);

        private IEnumerator Move(string name, float time)
        {
            News.Add(name);
            yield return Wait.Seconds(time);
        }
    }

    [Fact]
    public void The_screen_is_covered_while_something_is_done()
    {
        using GameRun run = new();
        Curtain curtain = new SceneObject("curtain").Add<Curtain>();
        curtain.Transition(() => { curtain.News.Add("work"); return Wait.Seconds(1); }, 1, 1, preWait: 1);
        curtain.Transition(null, 1, 1);
        Assert.Equal("<color=#FF0000FF>GAME: </color>Already transitioning", Assert.Single(Log.Lines).Text);
        run.Play(1.9, 0.05);
        Assert.Equal(["in"], curtain.News);
        run.Play(0.9, 0.05);
        Assert.Equal(["in", "work"], curtain.News);
        run.Play(0.9, 0.05);
        Assert.Equal((3, true), (curtain.News.Count, curtain.Transitioning));
        run.Play(0.9, 0.05);
        Assert.False(curtain.Transitioning);
    }

    [Fact]
    public void Neither_failure_nor_interruption_blocks_the_next_transition()
    {
        using GameRun run = new();
        Curtain curtain = new SceneObject("curtain").Add<Curtain>();
        curtain.Transition(() => throw new InvalidOperationException("oops"), 1, 1);
        run.Frame(1);
        run.Frame(0.1);
        Assert.Equal(["in", "out"], curtain.News);
        Assert.Contains("oops", Assert.Single(Log.Lines).Text);
        curtain.Object.Active = false;
        curtain.Object.Active = true;
        Assert.False(curtain.Transitioning);
        curtain.Transition(null, 1, 1);
        Assert.Equal(3, curtain.News.Count);
    }

    [Fact]
    public void Tweens_of_an_object_change_their_speed_under_way()
    {
        using GameRun run = new();
        TweenSpeedup speedup = new SceneObject("truck").Add<TweenSpeedup>();
        speedup.tweenID = speedup.Object;
        speedup.Transform.TweenMove(new(8, 0, 0), 4).Ease(Ease.Linear).Id(speedup.Object);
        run.Frame(1);
        speedup.TimeScale = 2;
        run.Frame(1);
        Assert.Equal(6, speedup.Transform.Position.X, 4);
        Assert.Equal((2, 1), (TweenSpeedup.GetTweenSpeed(speedup.Transform), TweenSpeedup.GetTweenSpeed(null)));
    }
}
