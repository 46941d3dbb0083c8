using Engine;

namespace GameFrameworkV1;

[DeclaredOnly]
public sealed class CalculatedNumber : INumber
{
    public CalculatedNumber(INumber baseNumber, ICalculator calculator) { }

    public event Action<INumber>? OnValueChanged { add { } remove { } }

    public double Value => 0;

    public void Dispose() { }
}
