using Engine;
using OstrelExtra.Pathing;

namespace OstrelExtra.ActionSequence;

/// <summary>Sends a mover somewhere. Whatever it did before ends.</summary>
public abstract class ASMoverStep<T> : ActionSequencee where T : SimpleMover
{
    public T? mover;

    protected sealed override void DoBegin()
    {
        if (!mover.Exists())
        {
            Log.Error("No mover", this);
            Finish();
            return;
        }
        mover.Stop();
        Send(mover);
    }

    protected abstract void Send(T mover);

    protected override void DoStop() => mover.OrNull()?.Stop();

    protected override void TryPause() => mover.OrNull()?.PauseMove();

    protected override void TryResume() => mover.OrNull()?.ResumeMove();
}
