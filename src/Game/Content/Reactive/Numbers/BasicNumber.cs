/*
 * A stored number set from outside; setting an equal value tells nobody.
 */
namespace GameFrameworkV1;

public sealed class BasicNumber(double value = 0) : StoredNumber(value), INumberWithSet
{
    public void SetValue(double d) => Store(d);
}
