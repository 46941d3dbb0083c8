/*
 * Joins the flags of several conditions through a CombinedBool and shows one text through a
 * bridge. News from the domain or from a condition's flag runs RefreshText, which picks the text
 * anew.
 */
using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>One condition made of several. Its text is that of the first one not met, whatever the operator.</summary>
public sealed class CombinedCondition : ICondition, IDisposable
{
    private readonly Listening _listening = new();
    private readonly ICondition[] _conditions;
    private readonly CombinedBool _combinedMeet;
    private readonly BridgeString _conditionString = new();

    public CombinedCondition(IContentFunctioningContext context, LogicOperator operatorType, IEnumerable<ICondition> conditions)
    {
        // Copied once, so the flags, the listening and the search for the text share one fixed
        // order.
        _conditions = [.. conditions];
        _combinedMeet = new(context, operatorType, _conditions.Select(condition => condition.IsMet));
        _listening.Begin(context.Domain, RefreshText);
        foreach (ICondition condition in _conditions) _listening.Begin(condition.IsMet, RefreshText);
        RefreshText();
    }

    public IBool IsMet => _combinedMeet;

    public IString ConditionString => _conditionString;

    public void Dispose()
    {
        // Listening ends first, so no late news reconnects the disposed bridge. The conditions
        // themselves are left alone.
        _listening.End();
        _combinedMeet.Dispose();
        _conditionString.Dispose();
    }

    private void RefreshText()
    {
        // With met, unmet, unmet, the second one's text is connected.
        ICondition? unmet = Array.Find(_conditions, static condition => !condition.IsMet.Value);
        _conditionString.Connect(unmet?.ConditionString ?? ConstantString.Empty);
    }
}
