using KZRA.Core;

namespace GameFrameworkV1;

internal static class BoolCombining
{
    /// <summary>Combines each value with the result of those before it; false without any.</summary>
    public static bool Combine(this LogicOperator logic, IReadOnlyList<IBool> bools)
    {
        if (bools.Count == 0) return false;
        bool result = bools[0].Value;
        for (int i = 1; i < bools.Count; i++) result = logic.Combine(result, bools[i].Value);
        return result;
    }
}
