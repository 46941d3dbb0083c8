using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>What a calculator makes of another number.</summary>
public sealed class CalculatedNumber(INumber baseNumber, ICalculator calculator)
    : DerivedValue<double>(() => calculator.Calculate(baseNumber.Value), baseNumber, calculator), INumber;

/// <summary>Made of two numbers.</summary>
public sealed class SimpleMathOperationNumber(INumber a, MathOperator mathOperator, INumber b)
    : DerivedValue<double>(() => mathOperator.Calculate(a.Value, b.Value), a, b), INumber;

/// <summary>One number made of several.</summary>
public sealed class CombinedNumber : DerivedValue<double>, INumber
{
    public enum CombineMode
    {
        Sum = 0,

        /// <summary>The sum of 1 divided by each.</summary>
        SumInversed = 1,
        Product = 2,
    }

    public CombinedNumber(CombineMode combineMode, IEnumerable<INumber> numbers) : this(combineMode, [.. numbers]) { }

    private CombinedNumber(CombineMode combineMode, INumber[] numbers) : base(() => Combine(combineMode, numbers), numbers) { }

    private static double Combine(CombineMode combineMode, INumber[] numbers) => combineMode switch
    {
        CombineMode.Sum => numbers.Sum(),
        CombineMode.SumInversed => numbers.SumInversed(),
        CombineMode.Product => numbers.Product(),
        _ => 0,
    };
}

/// <summary>What several numbers make together.</summary>
public static class NumberCombining
{
    public static double Sum(this IReadOnlyList<INumber> numbers) => numbers.Combine(0, static (sum, value) => sum + value);

    /// <summary>The sum of 1 divided by each.</summary>
    public static double SumInversed(this IReadOnlyList<INumber> numbers) => numbers.Combine(0, static (sum, value) => sum + 1 / value);

    public static double Product(this IReadOnlyList<INumber> numbers) => numbers.Combine(1, static (product, value) => product * value);

    public static double Combine(this IReadOnlyList<INumber> numbers, double start, Func<double, double, double> with)
    {
        double result = start;
        for (int i = 0; i < numbers.Count; i++) result = with(result, numbers[i].Value);
        return result;
    }
}

public enum NumberRoundingType
{
    None = 0,
    Floor = 1,
    Ceil = 2,

    /// <summary>Halves go to the even neighbour.</summary>
    Round = 3,
}

/// <summary>Shows another number rounded, and belongs to it: listeners hear of that number, and disposing ends both.</summary>
public sealed class RoundingNumber(INumber number, NumberRoundingType roundingType) : INumber
{
    public event Action? OnValueChanged
    {
        add => number.OnValueChanged += value;
        remove => number.OnValueChanged -= value;
    }

    public double Value => roundingType switch
    {
        NumberRoundingType.None => number.Value,
        NumberRoundingType.Floor => Math.Floor(number.Value),
        NumberRoundingType.Ceil => Math.Ceiling(number.Value),
        NumberRoundingType.Round => Math.Round(number.Value),
        _ => throw new ArgumentOutOfRangeException(nameof(roundingType), roundingType, null),
    };

    public void Dispose() => number.Dispose();
}

/// <summary>One of two numbers, as a flag says. It can be wired anew; until then the last value stays.</summary>
public sealed class SwitchNumber : StoredNumber
{
    private (IBool Condition, INumber True, INumber False)? _wired;

    public SwitchNumber() { }

    public SwitchNumber(IBool condition, INumber numberTrue, INumber numberFalse) => Initialize(condition, numberTrue, numberFalse);

    public void Initialize(IBool condition, INumber numberTrue, INumber numberFalse)
    {
        Cleanup();
        _wired = (condition, numberTrue, numberFalse);
        Listen(condition, Choose);
        Listen(numberTrue, Choose);
        Listen(numberFalse, Choose);
        Choose();
    }

    public void Cleanup() => Dispose();

    public override void Dispose()
    {
        base.Dispose();
        _wired = null;
    }

    private void Choose()
    {
        if (_wired is { } wired) Store((wired.Condition.Value ? wired.True : wired.False).Value);
    }
}
