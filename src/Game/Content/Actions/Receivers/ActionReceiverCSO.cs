using Engine;

namespace OstrelExtra.Composition;

/// <summary>Happens whenever the player does something of a kind.</summary>
public class ActionReceiverCSO : ActionCSO, IActionReceiver
{
    /// <summary>The kinds; one of them is enough.</summary>
    public List<NamedType<IAction>> actionTypes = [];

    /// <summary>Says which of them count.</summary>
    public ActionFilterCSO? actionFilter;

    /// <summary>Comes after <see cref="ActionCSO.action"/>.</summary>
    public DesignerEvent<IAction> onActionReceived = new();

    public IAction? LastReceivedAction { get; private set; }

    public virtual void ReceiveAction(IAction action)
    {
        if (actionFilter != null && !actionFilter.AcceptAction(action)) return;
        LastReceivedAction = action;
        TriggerAction();
    }

    protected override void DoTriggerAction()
    {
        base.DoTriggerAction();
        if (LastReceivedAction != null) onActionReceived.Invoke(LastReceivedAction);
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (UniversalActionManager.Instance is not { } bus) return;
        foreach (NamedType<IAction> wanted in actionTypes)
        {
            bus.RegisterReceiver(wanted.Type, this);
            EndWith(() => bus.UnregisterReceiver(wanted.Type, this));
        }
    }
}
