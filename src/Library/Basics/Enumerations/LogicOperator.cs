namespace KZRA.Core;

[Flags]
public enum LogicOperator
{
    AND = 1,
    OR = 2,
    XOR = 4,
}

public static class LogicOperatorUtils
{
    public static bool IsAll(this LogicOperator prop) => prop.Contains(LogicOperator.AND | LogicOperator.OR | LogicOperator.XOR);

    /// <summary>All flags of the second are in the first.</summary>
    public static bool Contains(this LogicOperator prop, LogicOperator prop2) => (prop & prop2) == prop2;

    /// <summary>The first value for anything but a single operator.</summary>
    public static bool Combine(this LogicOperator type, bool b1, bool b2) => type switch
    {
        LogicOperator.AND => b1 && b2,
        LogicOperator.OR => b1 || b2,
        LogicOperator.XOR => b1 != b2,
        _ => b1,
    };

    /// <summary>Combines each value with the result of those before it; false without values.</summary>
    public static bool Combine(this LogicOperator type, IEnumerable<bool> values)
    {
        bool? result = null;
        foreach (bool value in values) result = result is { } before ? type.Combine(before, value) : value;
        return result ?? false;
    }

    public static char Symbol(this LogicOperator type) => type switch
    {
        LogicOperator.AND => '&',
        LogicOperator.OR => '|',
        LogicOperator.XOR => '^',
        _ => '?',
    };
}
