using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows an action that it gets from another view, and lets buttons trigger it.</summary>
public abstract class ActionCSOView2<T> : View<T> where T : ActionCSO
{
    public void TriggerAction() => Data?.TriggerAction();

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data != null) Data.OnActionTriggered += OnActionTriggered;
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (Data != null) Data.OnActionTriggered -= OnActionTriggered;
    }

    private void OnActionTriggered(ActionCSO action) => TriggerChanged_Dynamic();
}

/// <summary>For any action.</summary>
public sealed class ActionCSOView2 : ActionCSOView2<ActionCSO>;
