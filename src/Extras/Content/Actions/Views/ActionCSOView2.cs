using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows an action that it gets from another view, and lets buttons trigger it.</summary>
public abstract class ActionCSOView2<T> : View<T> where T : ActionCSO
{
    public void TriggerAction() => Data?.TriggerAction();

    protected override void Follow(T data) => Listen(data.OnActionTriggered, TriggerChanged_Dynamic);
}

/// <summary>Shows any action that it gets from another view, and lets buttons trigger it.</summary>
public sealed class ActionCSOView2 : ActionCSOView2<ActionCSO>;
