using Engine;
using OstrelExtra.Composition;

namespace Varrow;

[DeclaredOnly]
public sealed class ScriptableCondition : BoolCSO, ICondition
{
    public event Action<ICondition>? Changed { add { } remove { } }

    public bool Meets => false;

    public override bool Value => Meets;

    public string Description => "";

    protected override bool DoHasPersistentData => false;

    public void Setup() { }

    public void TearDown() { }
}
