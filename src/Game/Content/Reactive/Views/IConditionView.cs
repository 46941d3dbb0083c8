/*
 * Offers the bound condition's flag and text, null without data.
 */
using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class IConditionView : View<ICondition>
{
    public IBool? IsMet => Data?.IsMet;

    public IString? ConditionString => Data?.ConditionString;
}
