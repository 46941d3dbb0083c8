using Engine;

namespace Varrow.Idle;

public sealed class ConstantParameter(string name, double value) : AbstractParameter(name, value)
{
    public ConstantParameter(double value) : this("", value) { }

    /// <summary>Setting it is an error and changes nothing.</summary>
    public override double Value
    {
        get => value;
        set
        {
            Log.Error($"Cannot change value of {GetType()}");
            InvokeValueChanged();
        }
    }
}
