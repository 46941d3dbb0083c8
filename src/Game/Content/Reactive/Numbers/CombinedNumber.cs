/*
 * Folds several numbers into one and does so anew whenever one of them changes, telling listeners
 * only of a different result.
 */
namespace GameFrameworkV1;

/// <summary>One number made of several.</summary>
public sealed class CombinedNumber : StoredNumber
{
    private readonly CombineMode _combineMode;
    /// <summary>
    /// A copy of the given sequence, so Dispose unsubscribes from the same numbers that the
    /// constructor subscribed to.
    /// </summary>
    private readonly INumber[] _numbers;

    public enum CombineMode
    {
        Sum = 0,
        /// <summary>The sum of 1 divided by each.</summary>
        SumInversed = 1,
        Product = 2,
    }

    public CombinedNumber(CombineMode combineMode, IEnumerable<INumber> numbers)
    {
        (_combineMode, _numbers) = (combineMode, [.. numbers]);
        foreach (INumber number in _numbers) number.OnValueChanged += Combine;
        Combine();
    }

    public override void Dispose()
    {
        foreach (INumber number in _numbers) number.OnValueChanged -= Combine;
    }

    private void Combine()
    {
        // Starts from the neutral value, which is also the result without numbers. SumInversed of
        // 2 and 4 gives 0 + 0.5 + 0.25 = 0.75.
        double result = _combineMode == CombineMode.Product ? 1 : 0;
        foreach (INumber number in _numbers)
        {
            result = _combineMode switch
            {
                CombineMode.Sum => result + number.Value,
                CombineMode.SumInversed => result + 1 / number.Value,
                CombineMode.Product => result * number.Value,
                _ => 0,
            };
        }
        Store(result);
    }
}
