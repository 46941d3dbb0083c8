using KZRA.Core.MVC;

/// <summary>Shows how far the player is with a step of the tutorial, and can begin it.</summary>
public sealed class TutorialStepView : View<TutorialStep>
{
    public TutorialStep step = null!;

    public bool IsShowing => Data is { IsShowing: true };

    public bool IsCompleted => Data is { IsCompleted: true };

    public bool IsNew => Data is { IsNew: true };

    public void ShowStepIfNotCompleted() => Data?.TryShowManually();

    protected override void OnEnabled() => Setup(step);

    protected override void OnDisabled() => TearDown();

    protected override void Follow(TutorialStep data, bool follow)
    {
        if (follow)
        {
            data.OnAPhaseShow += HandlePhase;
            data.OnAPhaseComplete += HandlePhase;
            data.OnComplete += HandleStep;
            data.OnManualReset += HandleStep;
        }
        else
        {
            data.OnAPhaseShow -= HandlePhase;
            data.OnAPhaseComplete -= HandlePhase;
            data.OnComplete -= HandleStep;
            data.OnManualReset -= HandleStep;
        }
    }

    private void HandlePhase(TutorialStep changed, TutorialPhase phase) => TriggerChangedAll();

    private void HandleStep(TutorialStep changed) => TriggerChangedAll();
}
