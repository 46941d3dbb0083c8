namespace Varrow.Idle;

public sealed class Parameter(string name, double value) : AbstractParameter(name, value)
{
    /// <summary>Tells everyone, also when the value is the same.</summary>
    public override double Value
    {
        get => value;
        set
        {
            this.value = value;
            InvokeValueChanged();
        }
    }
}
