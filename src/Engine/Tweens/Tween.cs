namespace Engine;

/// <summary>What a tween does after reaching its end, if it has loops left.</summary>
public enum LoopKind
{
    /// <summary>Begins again at its start.</summary>
    Restart,
    /// <summary>Runs back and forth.</summary>
    Swing,
    /// <summary>Goes on from its end by the same way.</summary>
    Grow,
}

/// <summary>
/// Something that moves by itself for a while: <c>transform.TweenMove(to, 0.3f).Ease(Ease.OutBack).Id(this, 2)</c>.
/// It first moves in the next tween step of a frame and is gone when complete, unless it is kept.
/// </summary>
public abstract partial class Tween
{
    // Sums of frames miss a round number by a hair.
    private const double Tolerance = 1e-6;

    private double _time;
    private bool _hasBegun;

    private protected Tween() => Tweens.Add(this);

    internal float Delay { get; set; }
    internal int Loops { get; set; } = 1;
    internal LoopKind LoopKind { get; set; }
    internal TweenStep Step { get; set; }
    internal bool IsReal { get; set; }
    internal bool IsKept { get; set; }
    internal object? Id { get; set; }
    internal EngineObject? Linked { get; set; }
    internal Action? Started { get; set; }
    internal Action? Moved { get; set; }
    internal Action? Completed { get; set; }
    internal Action? Killed { get; set; }

    /// <summary>Stands in the list of tweens to run.</summary>
    internal bool IsListed { get; set; }

    internal bool IsKilled { get; private set; }

    internal bool IsOver => IsCompleted || IsKilled;

    /// <summary>Runs by the clock of a sequence.</summary>
    internal bool IsPart { get; set; }

    /// <summary>What is moved. The tween dies with it.</summary>
    public EngineObject? Target { get; internal init; }

    /// <summary>Neither complete nor killed; also while it is delayed or paused.</summary>
    public bool IsRunning => !IsOver && !HasLostItsObject;

    public bool IsCompleted { get; private set; }

    public bool IsPaused { get; set; }

    /// <summary>How fast its own time runs.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>The length of one loop, without the delay.</summary>
    public float Duration { get; private protected set; }

    /// <summary>The time since the delay, all loops together.</summary>
    public float Elapsed => (float)Math.Max(0, _time - Delay);

    /// <summary>For routines: goes on when the tween is complete or killed.</summary>
    public Wait End => Wait.While(() => IsRunning);

    internal double FullLength => Delay + (double)Duration * Loops;

    private bool HasLostItsObject => Linked is { IsDestroyed: true } || Target is { IsDestroyed: true };

    /// <summary>Stops where it is, without completing.</summary>
    public void Kill()
    {
        if (IsKilled || IsCompleted && !IsKept) return;
        IsKilled = true;
        TellKilled();
    }

    /// <summary>Jumps to the end and completes inside the call. An endless tween ends with its running loop.</summary>
    public void Finish()
    {
        if (!IsRunning) return;
        int loops = Loops;
        if (loops < 0) Loops = LoopAt(_time - Delay) + 1;
        Seek(FullLength);
        Loops = loops;
    }

    /// <summary>Goes back to the start and waits there, paused.</summary>
    public void Rewind()
    {
        GoToStart();
        IsPaused = true;
        Tweens.Add(this);
    }

    /// <summary>Runs once more from the start, whether it was complete, killed or under way.</summary>
    public void Restart(bool withDelay = true)
    {
        GoToStart();
        if (!withDelay) _time = Delay;
        IsPaused = false;
        Tweens.Add(this);
    }

    internal void GoToStart()
    {
        if (_hasBegun && !HasLostItsObject) Return();
        Forget();
    }

    /// <summary>Becomes as new; what it moved stays where it is.</summary>
    internal virtual void Forget()
    {
        _time = 0;
        _hasBegun = IsKilled = IsCompleted = false;
    }

    internal void Advance()
    {
        if (HasLostItsObject) Kill();
        if (!IsRunning || IsPaused) return;
        float step = Step == TweenStep.Fixed ? FrameTime.FixedStep : IsReal ? FrameTime.RealStep : FrameTime.Step;
        Seek(_time + step * TimeScale);
    }

    /// <summary>Moves to a time since the start, delay included, and tells what happens on the way.</summary>
    internal void Seek(double time)
    {
        if (IsKilled || HasLostItsObject) return;
        bool isEnd = Loops >= 0 && time >= FullLength - Tolerance;
        _time = isEnd ? FullLength : time;
        if (!_hasBegun)
        {
            if (_time < Delay - Tolerance) return;
            _hasBegun = true;
            Begin();
            Tell(Started);
            if (IsOver) return;
        }
        IsCompleted = false;
        double since = Math.Max(0, _time - Delay);
        int loop = isEnd ? Loops - 1 : LoopAt(since);
        Move(loop, isEnd ? Duration : (float)(since - loop * (double)Duration));
        Tell(Moved);
        if (!isEnd || IsOver) return;
        IsCompleted = true;
        Tell(Completed);
        if (IsCompleted && !IsKept && !IsPart) TellKilled();
    }

    private int LoopAt(double since) => Duration > 0 && since > 0 ? (int)(since / Duration) : 0;

    /// <summary>Looks where things stand, when the delay is over.</summary>
    private protected abstract void Begin();

    private protected abstract void Move(int loop, float time);

    /// <summary>Puts things back where they stood when the tween began.</summary>
    private protected abstract void Return();

    internal virtual void TellKilled() => Tell(Killed);

    private protected void Tell(Action? action)
    {
        if (action != null) Guard.Call(action, static a => a(), Linked ?? Target);
    }
}
