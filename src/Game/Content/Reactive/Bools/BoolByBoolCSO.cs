using OstrelExtra.Composition;
using Varrow;

namespace GameFrameworkV1;

/// <summary>A flag that is a content. It is also read anew with every refresh.</summary>
public class BoolByBoolCSO : StoredBool
{
    private readonly IDomain _domain;
    private readonly BoolCSO _boolCSO;

    public BoolByBoolCSO(IContentFunctioningContext context, BoolCSO boolCSO) : this(context.Domain, boolCSO) { }

    protected BoolByBoolCSO(IDomain domain, BoolCSO boolCSO) : base(boolCSO.Value)
    {
        (_domain, _boolCSO) = (domain, boolCSO);
        domain.OnDomainRefresh += Read;
        boolCSO.OnValueChanged += Read;
    }

    public override void Dispose()
    {
        _domain.OnDomainRefresh -= Read;
        _boolCSO.OnValueChanged -= Read;
    }

    private void Read() => Store(_boolCSO.Value);
}

public sealed class BoolByConditionCSO(IContentFunctioningContext context, AConditionCSO condition) : BoolByBoolCSO(context, condition);

public sealed class BoolByScriptableCondition(IDomain domain, ScriptableCondition scriptableCondition)
    : BoolByBoolCSO(domain, scriptableCondition);
