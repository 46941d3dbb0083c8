/*
 * Builds 5,000 objects in a scene without a window and times whole frames through Measure.Repeat.
 * Run first makes 200 animated figures of seven objects, then fills up with short chains, hands
 * out components and starts 500 tweens. The order of the list matters: the figures at its front
 * give their bodies and joints the updating components, while the tweens take its end, so no clip
 * and tween work on the same object.
 */
using Engine;

namespace Bench;

/// <summary>A frame of a busy factory without a window: most things stand still, some update, figures and tweens move.</summary>
internal static class FrameBenchmark
{
    private const int Objects = 5000, Updating = 2000, Figures = 200, Joints = 6, RunningTweens = 500;

    private class Idle : SceneComponent;

    private class Busy : SceneComponent
    {
        private float _time;

        protected override void OnUpdate() => _time += FrameTime.Step;
    }

    private class Chopper : SceneComponent
    {
        private int _chops;

        /// <summary>
        /// Called by its name from the event that NewStates puts halfway into the clip, so both
        /// names have to change together.
        /// </summary>
        private void OnChop() => _chops++;
    }

    public static void Run()
    {
        using GameRun run = new(seed: 1);
        StateSet states = NewStates();
        List<SceneObject> things = [];
        for (int i = 0; i < Figures; i++)
        {
            SceneObject figure = new($"figure {i}");
            things.Add(figure);
            SceneObject body = new("body", figure);
            things.Add(body);
            for (int joint = 1; joint < Joints; joint++) things.Add(new($"joint {joint}", body));
            figure.Add<Chopper>();
            figure.Add<StateAnimator>().States = states;
        }
        while (things.Count < Objects) things.Add(new($"thing {things.Count}", things.Count % 4 == 0 ? null : things[^1]));
        // Two components each, besides the place.
        int updating = 0;
        foreach (SceneObject thing in things)
        {
            while (thing.Components.Count < 3)
            {
                // The test updating++ >= 0 holds whenever it is reached; it is there to count,
                // which ends Busy at 2,000.
                if (updating < Updating && updating++ >= 0) thing.Add<Busy>();
                else thing.Add<Idle>();
            }
        }
        // The last 500 things are 125 filler chains of four, 4,996 to 4,999 for instance. Counted
        // from the end, the deepest object moves, its parent turns, the next scales, and the
        // chain's root has the tween that only yields a number.
        for (int i = 0; i < RunningTweens; i++) StartTween(things[^(i + 1)].Transform, i);
        Measure.Repeat("A frame", limit: 2, warmUp: 2000, count: 3000, () => run.Frame(1 / 60.0));
    }

    private static void StartTween(Transform moved, int number)
    {
        Tween tween = (number % 4) switch
        {
            0 => moved.TweenLocalMove(new(3, 2, 1), 1.5f),
            1 => moved.TweenLocalRotate(Quaternion.Euler(0, 120, 0), 0.7f).Ease(Ease.InOutSine),
            2 => moved.TweenScale(1.4f, 0.4f).Ease(Ease.OutBack),
            _ => Tween.Number(0, 100, 3, _ => { }).Ease(Ease.Linear),
        };
        tween.Loop(kind: LoopKind.Swing);
    }

    private static StateSet NewStates()
    {
        Clip clip = new() { Name = "chop", Loop = true, Events = [new() { At = 0.5f, Call = "OnChop" }] };
        for (int joint = 0; joint < Joints; joint++)
        {
            clip.Tracks.Add(new()
            {
                At = joint == 0 ? "body" : $"body/joint {joint}",
                Field = TrackField.Rotation,
                Keys = [new(0, default), new(0.3f, new(40, 0, 10)), new(0.5f, new(-90, 5, 0)), new(0.8f, new(-20, 0, 0)), new(1, default)],
            });
        }
        return new() { States = [new() { Clip = clip }] };
    }
}
