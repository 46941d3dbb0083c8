using KZRA.Core;
using OstrelExtra;

namespace GameFrameworkV1;

/// <summary>One flag made of several; false without any.</summary>
public sealed class CombinedBool : DerivedValue<bool>, IBool
{
    public CombinedBool(IContentFunctioningContext context, LogicOperator combineLogic, IEnumerable<IReactive<bool>> childs)
        : this(context, combineLogic, [.. childs])
    {
    }

    private CombinedBool(IContentFunctioningContext context, LogicOperator combineLogic, IReactive<bool>[] childs)
        : base(() => combineLogic.Combine(childs), [context.Domain, .. childs])
    {
        if (childs.Length > 1 && combineLogic is not (LogicOperator.AND or LogicOperator.OR or LogicOperator.XOR))
            throw new ArgumentOutOfRangeException(nameof(combineLogic), combineLogic, null);
    }
}

/// <summary>The opposite of another flag. It tells of every refresh, changed or not.</summary>
public sealed class FlippedBool : ReactiveBool
{
    private readonly IBool _originalValue;

    public FlippedBool(IContentFunctioningContext context, IBool originalValue)
    {
        _originalValue = originalValue;
        Listen(context.Domain, InvokeValueChanged);
        Listen(originalValue, InvokeValueChanged);
    }

    public override bool Value => !_originalValue.Value;
}

/// <summary>How two numbers stand to each other.</summary>
public sealed class NumberCompareBool(INumber numberA, ComparisonOperator compareOp, INumber numberB)
    : DerivedValue<bool>(() => compareOp.IsTrue(numberA.Value, numberB.Value), numberA, numberB), IBool;

internal static class BoolCombining
{
    /// <summary>Combines each value with the result of those before it; false without any.</summary>
    public static bool Combine(this LogicOperator logic, IReadOnlyList<IReactive<bool>> bools)
    {
        if (bools.Count == 0) return false;
        bool result = bools[0].Value;
        for (int i = 1; i < bools.Count; i++) result = logic.Combine(result, bools[i].Value);
        return result;
    }
}
