/*
 * Hands out one cached instance per value; its event drops subscribers, since the value cannot
 * change.
 */
namespace GameFrameworkV1;

public sealed class ConstantNumber : INumber
{
    private static readonly Dictionary<double, INumber> Known = [];

    private ConstantNumber(double value) => Value = value;

    public event Action? OnValueChanged { add { } remove { } }

    public double Value { get; }

    /// <summary>One for everybody who needs that number.</summary>
    public static INumber Get(double value)
    {
        if (!Known.TryGetValue(value, out INumber? known)) Known[value] = known = new ConstantNumber(value);
        return known;
    }

    /// <summary>
    /// Must stay without effect, because other holders of the same value share this instance.
    /// </summary>
    public void Dispose() { }
}
