using Engine;
using OstrelExtra.Composition;

namespace GameFrameworkV1;

[DeclaredOnly]
public sealed class ConditionByConditionCSO : ICondition
{
    public ConditionByConditionCSO(IContentFunctioningContext context, AConditionCSO conditionCSO) { }

    public IBool IsMet => ConstantBool.False;

    public IString ConditionString => ConstantString.Empty;
}
