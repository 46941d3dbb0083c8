/*
 * Adapts an AConditionCSO to ICondition by wrapping its flag and its text; Dispose releases the
 * flag wrapper.
 */
using OstrelExtra.Composition;

namespace GameFrameworkV1;

public sealed class ConditionByConditionCSO(IContentFunctioningContext context, AConditionCSO conditionCSO)
    : BasicCondition(new BoolByConditionCSO(context, conditionCSO), new ConditionStringByConditionCSO(conditionCSO)), IDisposable
{
    public void Dispose() => IsMet.Dispose();
}
