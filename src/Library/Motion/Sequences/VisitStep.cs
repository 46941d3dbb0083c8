using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>What a visitor does in one phase of the visit: an <see cref="ActionSequence"/> on the same object.</summary>
public abstract class VisitStep<TPhase> : SceneComponent where TPhase : struct, Enum
{
    public TPhase type;

    /// <summary>Whether it holds on the way in, else on the way out.</summary>
    public bool goIn;

    public bool IsRunning => Sequence.IsRunning;

    public ActionSequence Sequence => field ??= Get<ActionSequence>()!;

    public void BeginOrContinue() => Sequence.Begin();

    public void Stop() => Sequence.Stop();
}
