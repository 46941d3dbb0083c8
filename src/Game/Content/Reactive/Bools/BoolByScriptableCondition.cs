using Varrow;

namespace GameFrameworkV1;

public sealed class BoolByScriptableCondition : StoredBool
{
    private readonly IDomain _domain;
    private readonly ScriptableCondition _scriptableCondition;

    public BoolByScriptableCondition(IDomain domain, ScriptableCondition scriptableCondition) : base(scriptableCondition.Meets)
    {
        (_domain, _scriptableCondition) = (domain, scriptableCondition);
        domain.OnDomainRefresh += Read;
        scriptableCondition.Changed += Read;
    }

    public override void Dispose()
    {
        _domain.OnDomainRefresh -= Read;
        _scriptableCondition.Changed -= Read;
    }

    private void Read(object changed) => Store(_scriptableCondition.Meets);
}
