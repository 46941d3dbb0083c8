namespace KZRA.Core.Reflection;

/// <summary>
/// Combines truths, such as "is paid" and "has room", into results, and writes each result and its opposite into other objects.
/// </summary>
public sealed partial class ComboBoolSetter : ISetterMono
{
    /// <summary>The truths; the first one is element 0.</summary>
    public List<Element> elements = [];
    public List<Set> sets = [];

    public bool CalculateBool(ElementLogical node)
    {
        bool result = CalculateBool(node.self);
        foreach (ElementLogical sub in node.subs)
        {
            bool isDecided = node.subLogic == LogicOperator.AND && !result || node.subLogic == LogicOperator.OR && result;
            if (isDecided) break;
            result = node.subLogic.Combine(result, CalculateBool(sub));
        }
        return result != node.flip;
    }

    /// <summary>Whether any of them holds.</summary>
    public bool CalculateBool(IReadOnlyList<ElementAccessing> alternatives)
    {
        for (int i = 0; i < alternatives.Count; i++)
            if (CalculateBool(alternatives[i])) return true;
        return false;
    }

    /// <summary>Whether every element that is named is as it should be.</summary>
    public bool CalculateBool(ElementAccessing conditions)
    {
        const int Elements = 16;
        for (int bit = 0; bit < 2 * Elements; bit++)
        {
            bool isNamed = ((int)conditions & 1 << bit) != 0;
            if (isNamed && GetElementValue(bit % Elements) != bit < Elements) return false;
        }
        return conditions != 0;
    }

    /// <summary>False for an element that is not there.</summary>
    public bool GetElementValue(int index) => elements.TryGet(index)?.GetBoolValue() ?? false;

    protected override void DoSetAll()
    {
        foreach (Set set in sets) set.SetValue(CalculateBool(set.logical));
    }
}
