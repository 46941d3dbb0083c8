using Engine;

namespace KZRA.Core.Reflection;

/// <summary>
/// Combines truths, such as "is paid" and "has room", into results, and writes each result and its opposite into other objects.
/// </summary>
public sealed class ComboBoolSetter : ISetterMono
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

    /// <summary>Elements that must all be true (Y) or false (N).</summary>
    [Flags]
    public enum ElementAccessing
    {
        Y0 = 1 << 0,
        Y1 = 1 << 1,
        Y2 = 1 << 2,
        Y3 = 1 << 3,
        Y4 = 1 << 4,
        Y5 = 1 << 5,
        Y6 = 1 << 6,
        Y7 = 1 << 7,
        N0 = 1 << 16,
        N1 = 1 << 17,
        N2 = 1 << 18,
        N3 = 1 << 19,
        N4 = 1 << 20,
        N5 = 1 << 21,
        N6 = 1 << 22,
        N7 = 1 << 23,
    }

    /// <summary>One of the flags that are combined.</summary>
    public sealed class Element
    {
        /// <summary>Says whether the flag is set.</summary>
        public IValueProvider<bool>? valueProvider;

        /// <summary>Where it stands, if nobody is asked: true, or any number above 0.</summary>
        public ReflectionTarget? target;

        /// <summary>Takes the opposite.</summary>
        public bool flip;

        public bool GetBoolValue() => (valueProvider?.GetValue() ?? IsPositive(target?.Value)) != flip;

        private static bool IsPositive(object? value) => value switch
        {
            string text => double.TryParse(text, out double number) && number > 0,
            char or DateTime => false,
            IConvertible number => number.ToDouble(null) > 0,
            _ => false,
        };
    }

    /// <summary>What follows from the elements.</summary>
    public sealed class ElementLogical
    {
        /// <summary>Alternatives; one that holds is enough.</summary>
        public List<ElementAccessing> self = [];

        /// <summary>How the nodes below join in, one after the other.</summary>
        public LogicOperator subLogic = LogicOperator.AND;
        public List<ElementLogical> subs = [];

        /// <summary>Takes the opposite in the end.</summary>
        public bool flip;
    }

    /// <summary>One result and those who get it.</summary>
    public sealed class Set
    {
        public ElementLogical logical = new();
        public List<IBinder<bool>> bindersValue = [], bindersInvertValue = [];
        public DesignerEvent<bool>? setValue, setInvertValue;

        public void SetValue(bool b)
        {
            foreach (IBinder<bool> binder in bindersValue) binder.Bind(b);
            foreach (IBinder<bool> binder in bindersInvertValue) binder.Bind(!b);
            setValue?.Invoke(b);
            setInvertValue?.Invoke(!b);
        }
    }
}
