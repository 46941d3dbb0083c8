using Engine;
using Varrow;

namespace OstrelExtra.Composition;

[DeclaredOnly]
public abstract class AConditionCSO : BoolCSO, ICondition
{
    public event Action<AConditionCSO>? OnConditionChanged { add { } remove { } }

    event Action<ICondition> ICondition.Changed { add { } remove { } }

    public virtual bool Meets => false;

    public override bool Value => Meets;

    string? ICondition.Description => null;

    protected override bool DoHasPersistentData => false;

    void ICondition.Setup() { }

    void ICondition.TearDown() { }

    /// <summary>What the player has to do.</summary>
    public virtual string? GetConditionText() => null;

    public virtual void CheckCondition() { }

    public virtual void InvokeConditionChanged() { }
}
