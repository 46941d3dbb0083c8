using Engine;

namespace KZRA.Core.Reflection;

public sealed partial class ComboBoolSetter
{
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

    /// <summary>One truth.</summary>
    public sealed class Element
    {
        /// <summary>Who knows it.</summary>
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
