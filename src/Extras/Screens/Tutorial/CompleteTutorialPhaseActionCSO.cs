using Engine;
using OstrelExtra.Composition;

/// <summary>Completes a phase of a lesson, but only while it shows.</summary>
public sealed class CompleteTutorialPhaseActionCSO : ActionCSO
{
    [Needed] public TutorialPhase phase = null!;

    protected override bool IsActionBlocked() => !phase.IsShowing;

    protected override void DoTriggerAction()
    {
        base.DoTriggerAction();
        phase.Complete();
    }
}
