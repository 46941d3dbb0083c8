namespace OstrelExtra.Composition;

/// <summary>Shows an action, and lets buttons trigger it.</summary>
public abstract class ActionCSOView<T> : ComposedSOView<T> where T : ActionCSO
{
    public void TriggerAction()
    {
        if (HasComposableData) Composable!.TriggerAction();
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Composable?.OnActionTriggered, TriggerChanged_Dynamic);
    }
}
