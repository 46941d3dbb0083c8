using System.Collections;
using Engine;

namespace OstrelExtra;

/// <summary>Covers the screen, has something done behind the cover, and uncovers it.</summary>
public abstract class TransitionOverlay : SceneComponent
{
    public bool Transitioning { get; private set; }

    /// <param name="yield">Does the work; what it answers is waited for, as in a routine.</param>
    /// <param name="preWait">Seconds between covering and the work.</param>
    /// <param name="postWait">Seconds between the work and uncovering.</param>
    public void Transition(Func<object?>? yield, float inTime, float outTime, float preWait = 0, float postWait = 0, bool realtime = false)
    {
        if (Transitioning) SuperLog.Log("Already transitioning", this, "GAME", Color.Red);
        else StartRoutine(Run(yield, inTime, outTime, preWait, postWait, realtime));
    }

    /// <summary>The steps that cover the screen.</summary>
    protected abstract IEnumerator TransitionIn(float time, bool realtime);

    /// <summary>The steps that uncover it.</summary>
    protected abstract IEnumerator TransitionOut(float time, bool realtime);

    protected virtual void OnStartTransition() { }

    protected virtual void OnEndTransition() { }

    private IEnumerator Run(Func<object?>? yield, float inTime, float outTime, float preWait, float postWait, bool realtime)
    {
        Transitioning = true;
        try
        {
            OnStartTransition();
            yield return EndOf(TransitionIn(inTime, realtime));
            if (preWait > 0) yield return Pause(preWait);
            if (yield != null) yield return EndOf(Work(yield));
            if (postWait > 0) yield return Pause(postWait);
            yield return EndOf(TransitionOut(outTime, realtime));
            OnEndTransition();
        }
        finally
        {
            Transitioning = false;
        }

        Wait Pause(float seconds) => realtime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
    }

    private static IEnumerator Work(Func<object?> yield)
    {
        yield return yield();
    }

    /// <summary>Work that fails must not leave the screen covered, so each part runs on its own.</summary>
    private Wait EndOf(IEnumerator steps)
    {
        Routine? part = StartRoutine(steps);
        return Wait.While(() => part is { IsRunning: true });
    }
}
