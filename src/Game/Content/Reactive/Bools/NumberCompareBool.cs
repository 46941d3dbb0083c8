namespace GameFrameworkV1;

public enum NumberCompareOperatorType
{
    Equal = 0,
    NotEqual = 1,
    GreaterThan = 2,
    GreaterThanOrEqual = 3,
    LessThan = 4,
    LessThanOrEqual = 5,
}

/// <summary>How two numbers stand to each other.</summary>
public sealed class NumberCompareBool : StoredBool
{
    private readonly INumber numberA, numberB;
    private readonly NumberCompareOperatorType compareOp;

    public NumberCompareBool(INumber numberA, NumberCompareOperatorType compareOp, INumber numberB)
    {
        (this.numberA, this.compareOp, this.numberB) = (numberA, compareOp, numberB);
        numberA.OnValueChanged += Compare;
        numberB.OnValueChanged += Compare;
        Compare();
    }

    public override void Dispose()
    {
        numberA.OnValueChanged -= Compare;
        numberB.OnValueChanged -= Compare;
    }

    public bool Compare(double a, double b) => compareOp switch
    {
        NumberCompareOperatorType.Equal => a == b,
        NumberCompareOperatorType.NotEqual => a != b,
        NumberCompareOperatorType.GreaterThan => a > b,
        NumberCompareOperatorType.GreaterThanOrEqual => a >= b,
        NumberCompareOperatorType.LessThan => a < b,
        NumberCompareOperatorType.LessThanOrEqual => a <= b,
        _ => false,
    };

    private void Compare() => Store(Compare(numberA.Value, numberB.Value));
}
