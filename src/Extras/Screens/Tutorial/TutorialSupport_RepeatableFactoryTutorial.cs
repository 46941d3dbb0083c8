using Brackwen.PrestigeFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>Lets lessons begin anew in every factory, and says when the next factory can be paid for.</summary>
public sealed class TutorialSupport_RepeatableFactoryTutorial : AssetContentSaveless
{
    public List<TutorialStep> tutorialSteps = [];
    [Needed] public PrestigeContainer prestigeContainer = null!;
    [Needed] public VariableBoolCSO prestigeAffordability = null!;

    private bool CanPrestige =>
        prestigeContainer.Get(World.PrestigeIndex + 1)?.SpendableConsumer.CanSpendAll.Value == true;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnAfterPrestige, OnAfterPrestige);
        foreach (Prestige prestige in prestigeContainer.Prestiges) Listen(prestige.SpendableConsumer.CanSpendAll, OnCanSpendChanged);
        Refresh();
    }

    // Once the player has seen that it is possible, spending does not take it back.
    private void OnCanSpendChanged()
    {
        if (CanPrestige) Refresh();
    }

    private void OnAfterPrestige()
    {
        Refresh();
        foreach (TutorialStep step in tutorialSteps) step.ManualResetStep();
        TutorialManager.Instance?.CheckShowAny();
    }

    private void Refresh() => prestigeAffordability.SetCurrentValue(CanPrestige);
}
