using Engine;
using KZRA.Core.MVC;

/// <summary>Shows how far the player is with a step of the tutorial, and can begin it.</summary>
public sealed class TutorialStepView : View<TutorialStep>
{
    [Needed] public TutorialStep step = null!;

    public bool IsShowing => Data is { IsShowing: true };

    public bool IsCompleted => Data is { IsCompleted: true };

    public bool IsNew => Data is { IsNew: true };

    public void ShowStepIfNotCompleted() => Data?.TryShowManually();

    protected override void OnEnabled() => Setup(step);

    protected override void OnDisabled() => TearDown();

    protected override void Follow(TutorialStep data)
    {
        Listen(data.OnAPhaseShow, TriggerChangedAll);
        Listen(data.OnAPhaseComplete, TriggerChangedAll);
        Listen(data.OnComplete, TriggerChangedAll);
        Listen(data.OnManualReset, TriggerChangedAll);
    }
}
