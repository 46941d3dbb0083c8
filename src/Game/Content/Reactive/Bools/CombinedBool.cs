using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>One flag made of several; false without any.</summary>
public sealed class CombinedBool : StoredBool
{
    private readonly IContentFunctioningContext _context;
    private readonly LogicOperator _combineLogic;
    private readonly IBool[] _childs;

    public CombinedBool(IContentFunctioningContext context, LogicOperator combineLogic, IEnumerable<IBool> childs)
    {
        (_context, _combineLogic, _childs) = (context, combineLogic, [.. childs]);
        if (_childs.Length > 1 && combineLogic is not (LogicOperator.AND or LogicOperator.OR or LogicOperator.XOR))
            throw new ArgumentOutOfRangeException(nameof(combineLogic), combineLogic, null);
        context.Domain.OnDomainRefresh += Combine;
        foreach (IBool child in _childs) child.OnValueChanged += Combine;
        Combine();
    }

    public override void Dispose()
    {
        _context.Domain.OnDomainRefresh -= Combine;
        foreach (IBool child in _childs) child.OnValueChanged -= Combine;
    }

    private void Combine() => Store(_combineLogic.Combine(_childs));
}
