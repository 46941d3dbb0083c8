using KZRA.Core;

namespace OstrelExtra;

[Flags]
public enum LogicOperatorType
{
    AND = 1,
    OR = 2,
    XOR = 4,
}

public static class LogicOperatorTypeUtils
{
    /// <summary>True for any operator at all.</summary>
    public static bool IsAll(this LogicOperatorType prop) =>
        prop.Contains(LogicOperatorType.AND | LogicOperatorType.OR | LogicOperatorType.XOR);

    /// <summary>Whether the two share a flag.</summary>
    public static bool Contains(this LogicOperatorType prop, LogicOperatorType prop2) => (prop & prop2) != 0;

    /// <inheritdoc cref="LogicOperatorUtils.Combine(LogicOperator, IEnumerable{bool})"/>
    public static bool Combine(this LogicOperatorType type, IEnumerable<bool> values) => ((LogicOperator)type).Combine(values);
}
