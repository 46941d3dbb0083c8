namespace Engine;

/// <summary>What a routine yields to go on later. Null stands for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Goes on after the drawing of this frame.</summary>
    public static Wait FrameEnd { get; } = new Moment();

    /// <summary>Goes on in the next fixed step.</summary>
    public static Wait NextFixedStep { get; } = new Moment();

    public static Wait Frames(int count) => new ForFrames(count);

    /// <summary>In the game's time.</summary>
    public static Wait Seconds(double seconds) => new ForTime(seconds, real: false);

    public static Wait RealSeconds(double seconds) => new ForTime(seconds, real: true);

    /// <summary>Asked at once and then in every frame; if it holds at once, the routine goes on in the same call.</summary>
    public static Wait Until(Func<bool> condition) => new ForCondition(condition, true);

    public static Wait While(Func<bool> condition) => new ForCondition(condition, false);

    /// <summary>Called when the routine begins to wait; true if there is nothing to wait for.</summary>
    protected internal virtual bool Begin() => false;

    /// <summary>Asked once in every later frame.</summary>
    protected internal abstract bool IsOver();

    private sealed class Moment : Wait
    {
        protected internal override bool IsOver() => true;
    }

    private sealed class ForFrames(int count) : Wait
    {
        private int _end;

        protected internal override bool Begin()
        {
            _end = FrameTime.Frame + count;
            return count <= 0;
        }

        protected internal override bool IsOver() => FrameTime.Frame >= _end;
    }

    private sealed class ForTime(double seconds, bool real) : Wait
    {
        private static double Now(bool real) => real ? FrameTime.RealSeconds : FrameTime.Seconds;

        private double _end;

        protected internal override bool Begin()
        {
            _end = Now(real) + seconds;
            return false;
        }

        // The tolerance is for sums of frames that miss a round number by a hair.
        protected internal override bool IsOver() => Now(real) >= _end - 1e-6;
    }

    private sealed class ForCondition(Func<bool> condition, bool aim) : Wait
    {
        protected internal override bool Begin() => condition() == aim;
        protected internal override bool IsOver() => condition() == aim;
    }
}
