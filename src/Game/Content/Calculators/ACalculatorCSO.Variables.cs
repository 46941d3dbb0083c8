namespace OstrelExtra.Composition;

public abstract partial class ACalculatorCSO
{
    public abstract class AVariable(string id)
    {
        public string ID => id;

        public abstract double Value { get; }
    }

    public sealed class NumberVariable(string id) : AVariable(id)
    {
        private double _value;

        public override double Value => _value;

        public void SetValue(double d) => _value = d;
    }

    /// <summary>Asks whenever it is read.</summary>
    public sealed class CallbackVariable(string id, Func<double>? dynamicValue) : AVariable(id)
    {
        public override double Value => dynamicValue?.Invoke() ?? 0;
    }

    public sealed class CSOVariable(string id, ValueCSO? value) : AVariable(id)
    {
        public override double Value => value?.NumberValue ?? 0;
    }
}
