using Engine;
using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>Something that authors let happen: it makes the calls that are wired to it, then triggers further actions.</summary>
public class ActionCSO : ComposedSO
{
    /// <summary>Whenever one of these has happened, this one happens too.</summary>
    public List<ActionCSO> followActions = [];

    /// <summary>Happen in this order after the own calls.</summary>
    public List<ActionCSO> chainActions = [];

    public DesignerEvent? action;

    /// <summary>Comes last, and only if the action was not blocked.</summary>
    public CallbackList<ActionCSO> OnActionTriggered { get; set; } = new();

    public void TriggerAction()
    {
        if (IsActionBlocked()) return;
        DoTriggerAction();
        DoTriggerChainActions();
        OnActionTriggered.Invoke(this);
    }

    protected virtual bool IsActionBlocked() => false;

    protected virtual void DoTriggerAction() => action?.Invoke();

    protected virtual void DoTriggerChainActions()
    {
        for (int i = 0; i < chainActions.Count; i++) chainActions[i].TriggerAction();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (ActionCSO followed in followActions) Listen(followed.OnActionTriggered, TriggerAction);
    }
}
