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
        if (Composable == null) return;
        // It may be shown already.
        Composable.OnActionTriggered -= OnActionTriggered;
        Composable.OnActionTriggered += OnActionTriggered;
    }

    protected override void DoPreTearDown()
    {
        if (Composable != null) Composable.OnActionTriggered -= OnActionTriggered;
        base.DoPreTearDown();
    }

    private void OnActionTriggered(ActionCSO action) => TriggerChanged_Dynamic();
}

/// <summary>For any action.</summary>
public sealed class ActionCSOView : ActionCSOView<ActionCSO>;
