using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

/// <summary>A lesson that was left half-way begins anew when its subject comes up again.</summary>
public sealed class IncompleteTutorialStepResetter : AssetContentSaveless
{
    [Needed] public BoolCSO resetCondition = null!;
    [Needed] public TutorialStep tutorialStep = null!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(resetCondition, TryReset);
        TryReset();
    }

    private void TryReset()
    {
        if (resetCondition.Value && tutorialStep is { IsShowing: true, HasCompleted: false }) tutorialStep.ManualResetStep();
    }
}
