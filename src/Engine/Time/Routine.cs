using System.Collections;

namespace Engine;

/// <summary>
/// A method that runs over several frames. It yields a <see cref="Wait"/>, another routine or its steps, or null for the
/// next frame, and ends silently when stopped or when its object goes inactive.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = [];
    private object? _wait;
    private int _waitsSince;
    private bool _isInside;
    private List<Routine>? _followers;

    internal Routine(SceneComponent owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    public SceneComponent Owner { get; }

    public bool IsRunning { get; private set; }

    /// <summary>Ran to its end, neither stopped nor failed.</summary>
    public bool IsCompleted { get; private set; }

    internal void Begin()
    {
        IsRunning = true;
        Routines.Add(this);
        Continue();
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        Owner.Object.RemoveRoutine(this);
        // A routine that stops itself is still inside its steps, which can not be disposed then.
        if (!_isInside) DisposeSteps();
        if (_followers == null) return;
        foreach (Routine follower in _followers)
        {
            if (IsCompleted) follower.GoOnAfter(this);
            else follower.Stop();
        }
    }

    private void GoOnAfter(Routine other)
    {
        if (IsRunning && _wait == other) Continue();
    }

    /// <summary>Goes on if what it waits for comes at this moment and is over.</summary>
    internal void Step(Wait? moment)
    {
        if (!IsRunning || _isInside) return;
        if (moment != null)
        {
            if (_wait == moment) Continue();
            return;
        }
        // A wait never ends in the frame in which it began.
        if (_waitsSince == FrameTime.Frame || _wait is Routine || _wait == Wait.FrameEnd || _wait == Wait.NextFixedStep) return;
        if (_wait is Wait wait && !Ask(wait, static w => w.IsOver())) return;
        if (IsRunning) Continue();
    }

    private void Continue()
    {
        while (IsRunning)
        {
            if (!Ask(_steps.Peek(), static s => s.MoveNext()))
            {
                if (!IsRunning) return;
                (_steps.Pop() as IDisposable)?.Dispose();
                if (_steps.Count > 0) continue;
                IsCompleted = true;
                Stop();
                return;
            }
            if (!IsRunning) return;
            _wait = _steps.Peek().Current;
            _waitsSince = FrameTime.Frame;
            switch (_wait)
            {
                case Wait wait when Ask(wait, static w => w.Begin()):
                case Routine { IsCompleted: true }:
                    continue;
                case IEnumerator steps:
                    _steps.Push(steps);
                    continue;
                case Routine { IsRunning: true } other:
                    (other._followers ??= []).Add(this);
                    return;
                case Routine:
                    Stop();
                    return;
                default:
                    return;
            }
        }
    }

    /// <summary>An exception ends this routine alone.</summary>
    private bool Ask<T>(T whom, Func<T, bool> question)
    {
        bool answer = false;
        _isInside = true;
        try
        {
            answer = question(whom);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Owner);
            Stop();
        }
        _isInside = false;
        if (!IsRunning) DisposeSteps();
        return answer;
    }

    /// <summary>Runs what stands in their <c>finally</c>.</summary>
    private void DisposeSteps()
    {
        while (_steps.TryPop(out IEnumerator? steps)) Guard.Call(steps as IDisposable, static s => s?.Dispose(), Owner);
    }
}

/// <summary>All running routines, in the order in which they began.</summary>
internal static class Routines
{
    [RunState] private static readonly List<Routine> Running = [];

    public static void Add(Routine routine) => Running.Add(routine);

    /// <summary>Continues those whose wait is over; with a moment, those that wait for just that.</summary>
    public static void Step(Wait? moment = null)
    {
        for (int i = 0, count = Running.Count; i < count; i++) Running[i].Step(moment);
        Running.RemoveAll(static r => !r.IsRunning);
    }
}
