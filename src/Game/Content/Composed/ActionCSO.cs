using Engine;

namespace OstrelExtra.Composition;

/// <summary>Something that authors let happen, and let others follow.</summary>
[DeclaredOnly]
public class ActionCSO : ComposedSO
{
    public event Action<ActionCSO>? OnActionTriggered { add { } remove { } }

    protected override bool DoHasPersistentData => false;

    public void TriggerAction() { }

    protected virtual bool IsActionBlocked() => false;

    protected virtual void DoTriggerAction() { }
}
