namespace OstrelExtra.Idle;

/// <summary>A short formula in x: <c>a op1 (b op2 x)</c>.</summary>
public sealed class IncrementNumber
{
    public double a = 1;
    public Operator op1 = Operator.Add;
    public double b = 1;
    public Operator op2 = Operator.Mult;

    /// <summary>Makes 1 + x.</summary>
    public IncrementNumber() { }

    /// <param name="expo">a × b ^ x; otherwise a + b × x.</param>
    public IncrementNumber(double va, double vb, bool expo = false)
    {
        (a, b) = (va, vb);
        if (expo) (op1, op2) = (Operator.Mult, Operator.Pow);
    }

    public enum Operator
    {
        Add = 0,
        Mult = 1,
        Pow = 2,
    }

    public double GetValue(double x) => _Calc(a, op1, _Calc(b, op2, x));

    /// <summary>The sum of all values from one x to another.</summary>
    /// <param name="dx">From one x to the next; 1 if it is not above 0.</param>
    public double GetValue(double x1, double x2, double dx)
    {
        if (dx <= 0) dx = 1;
        // What is lost by rounding must not cost a term.
        long terms = (long)Math.Floor((x2 - x1) / dx + 1e-9) + 1;
        if (terms <= 0) return 0;
        if (op1 == Operator.Pow)
        {
            double sum = 0;
            for (long i = 0; i < terms; i++) sum += GetValue(x1 + i * dx);
            return sum;
        }
        double xs = terms * x1 + dx * terms * (terms - 1) / 2;
        double inner = op2 switch
        {
            Operator.Add => b * terms + xs,
            Operator.Mult => b * xs,
            _ => SumOfPowers(Math.Pow(b, x1), Math.Pow(b, dx), terms),
        };
        return op1 == Operator.Add ? a * terms + inner : a * inner;
    }

    public static double _Calc(double x, Operator op, double y) => op switch
    {
        Operator.Add => x + y,
        Operator.Mult => x * y,
        Operator.Pow => Math.Pow(x, y),
        _ => x,
    };

    private static double SumOfPowers(double first, double ratio, long terms) =>
        ratio == 1 ? first * terms : first * (1 - Math.Pow(ratio, terms)) / (1 - ratio);
}
