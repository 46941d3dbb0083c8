namespace Engine;

/// <summary>Tweens that run as one. What is added obeys the sequence's clock instead of its own.</summary>
public sealed class Sequence : Tween
{
    private readonly record struct Part(float At, Tween? Tween, Action? Call);

    // By time; equal ones in the order in which they were added.
    private readonly List<Part> _parts = [];
    private float _lastAppended, _position;
    private int _loop;

    internal Sequence() { }

    /// <summary>Runs after everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Begins together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastAppended, tween);

    /// <summary>Begins at a time of the sequence.</summary>
    public Sequence Insert(float at, Tween tween)
    {
        // Without an end it would keep the sequence from ending.
        if (tween.Loops < 0) tween.Loops = 1;
        tween.IsPart = true;
        Add(new(at, tween, null));
        Duration = MathF.Max(Duration, at + (float)tween.FullLength);
        _lastAppended = at;
        return this;
    }

    /// <summary>Adds a time in which nothing happens.</summary>
    public Sequence Pause(float seconds)
    {
        Duration += seconds;
        return this;
    }

    public Sequence Call(Action action)
    {
        Add(new(Duration, null, action));
        return this;
    }

    private void Add(Part part)
    {
        int at = _parts.Count;
        while (at > 0 && _parts[at - 1].At > part.At) at--;
        _parts.Insert(at, part);
    }

    private protected override void Begin()
    {
        _loop = 0;
        _position = -1;
    }

    internal override void Forget()
    {
        base.Forget();
        foreach (Part part in _parts) part.Tween?.Forget();
    }

    private protected override void Move(int loop, float time)
    {
        // However long the frame, everything on the way has its turn, unless a call ends it all.
        while (_loop < loop && !IsOver)
        {
            Run(IsBackward ? 0 : Duration);
            _loop++;
            if (LoopKind == LoopKind.Swing) continue;
            if (LoopKind == LoopKind.Restart) Return();
            foreach (Part part in _parts) part.Tween?.Forget();
            _position = -1;
        }
        if (!IsOver) Run(IsBackward ? Duration - time : time);
    }

    private bool IsBackward => LoopKind == LoopKind.Swing && _loop % 2 != 0;

    private void Run(float to)
    {
        float from = _position;
        _position = to;
        if (to >= from) RunForwards(from, to);
        else RunBackwards(from, to);
    }

    private void RunForwards(float from, float to)
    {
        foreach (Part part in _parts)
        {
            if (part.At > to || IsOver) break;
            if (part.At > from) Tell(part.Call);
            if (part.Tween is { IsCompleted: false } tween) tween.Seek(to >= Duration ? tween.FullLength : to - part.At);
        }
    }

    private void RunBackwards(float from, float to)
    {
        for (int i = _parts.Count - 1; i >= 0; i--)
        {
            Part part = _parts[i];
            if (part.At >= from || IsOver) continue;
            if (part.At >= to) Tell(part.Call);
            // What ended earlier stands still until its end comes by.
            if (to - part.At < part.Tween?.FullLength) part.Tween.Seek(MathF.Max(0, to - part.At));
        }
    }

    private protected override void Return()
    {
        for (int i = _parts.Count - 1; i >= 0; i--) _parts[i].Tween?.GoToStart();
    }

    internal override void TellKilled()
    {
        foreach (Part part in _parts)
            if (part.Tween is { IsKilled: false } tween) tween.TellKilled();
        base.TellKilled();
    }
}
