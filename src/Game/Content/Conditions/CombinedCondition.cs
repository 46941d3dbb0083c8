using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>One condition made of several. Its text is that of the first one not met, whatever the operator.</summary>
public sealed class CombinedCondition : ICondition, IDisposable
{
    private readonly IContentFunctioningContext _context;
    private readonly ICondition[] _conditions;
    private readonly CombinedBool _combinedMeet;
    private readonly BridgeString _conditionString = new();

    public CombinedCondition(IContentFunctioningContext context, LogicOperator operatorType, IEnumerable<ICondition> conditions)
    {
        (_context, _conditions) = (context, [.. conditions]);
        _combinedMeet = new(context, operatorType, _conditions.Select(condition => condition.IsMet));
        context.Domain.OnDomainRefresh += RefreshText;
        foreach (ICondition condition in _conditions) condition.IsMet.OnValueChanged += RefreshText;
        RefreshText();
    }

    public IBool IsMet => _combinedMeet;

    public IString ConditionString => _conditionString;

    public void Dispose()
    {
        _context.Domain.OnDomainRefresh -= RefreshText;
        foreach (ICondition condition in _conditions) condition.IsMet.OnValueChanged -= RefreshText;
        _combinedMeet.Dispose();
        _conditionString.Dispose();
    }

    private void RefreshText()
    {
        ICondition? unmet = Array.Find(_conditions, static condition => !condition.IsMet.Value);
        _conditionString.Connect(unmet?.ConditionString ?? ConstantString.Empty);
    }
}
