using Engine;

namespace GameFrameworkV1;

[DeclaredOnly]
public sealed class CombinedNumber : INumber
{
    public enum CombineMode
    {
        Sum = 0,
        /// <summary>The sum of 1 divided by each.</summary>
        SumInversed = 1,
        Product = 2,
    }

    public CombinedNumber(CombineMode combineMode, IEnumerable<INumber> numbers) { }

    public event Action<INumber>? OnValueChanged { add { } remove { } }

    public double Value => 0;

    public void Dispose() { }
}
