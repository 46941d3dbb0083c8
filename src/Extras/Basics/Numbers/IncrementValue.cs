using System.Numerics;

namespace OstrelExtra;

/// <summary>A value that grows with every step, such as that of an upgrade.</summary>
public sealed class IncrementValue
{
    public Type type;
    public float start;
    public float delta;

    /// <summary>Which ends of <see cref="range"/> the value can't pass.</summary>
    public ClampType clampType;
    public RangeFloat range;

    public enum Type
    {
        /// <summary>start + delta × step</summary>
        Add = 0,

        /// <summary>start × delta ^ step</summary>
        Mult = 1,

        /// <summary>start ^ (delta × step)</summary>
        Pow = 2,
    }

    [Flags]
    public enum ClampType
    {
        None = 0,
        Min = 1,
        Max = 2,
        Both = 3,
    }

    public float GetValue(int incre) => (float)GetValueDouble(incre);

    public double GetValueDouble(int incre)
    {
        double value = type switch
        {
            Type.Add => start + delta * (double)incre,
            Type.Mult => start * Math.Pow(delta, incre),
            Type.Pow => Math.Pow(start, delta * (double)incre),
            _ => start,
        };
        if (clampType.HasFlag(ClampType.Min)) value = Math.Max(value, range.Min);
        return clampType.HasFlag(ClampType.Max) ? Math.Min(value, range.Max) : value;
    }

    /// <summary>Exact however large it is; without its fraction.</summary>
    public BigInteger GetValueBigInt(long incre)
    {
        BigInteger value = type switch
        {
            Type.Add => (BigInteger)((decimal)start + (decimal)delta * incre),
            // What is no whole number is only as exact as its powers.
            Type.Mult when start % 1 == 0 && delta % 1 == 0 => (BigInteger)start * BigInteger.Pow((BigInteger)delta, (int)incre),
            Type.Mult => (BigInteger)(start * Math.Pow(delta, incre)),
            Type.Pow => BigInteger.Pow((BigInteger)start, (int)(delta * incre)),
            _ => (BigInteger)start,
        };
        if (clampType.HasFlag(ClampType.Min)) value = BigInteger.Max(value, (BigInteger)range.Min);
        return clampType.HasFlag(ClampType.Max) ? BigInteger.Min(value, (BigInteger)range.Max) : value;
    }

    /// <summary>For those who author it: <c>f(x) = 10 + 2.5*x , 0 &lt;= f(x)</c>.</summary>
    public string GetFormula()
    {
        string formula = type switch
        {
            Type.Add => $"f(x) = {start} {(delta > 0 ? '+' : '-')} {Math.Abs(delta)}*x",
            Type.Mult => $"f(x) = {start} * {delta}^x",
            Type.Pow => $"f(x) = {start} ^ ({delta}*x)",
            _ => $"f(x) = {start}",
        };
        if (clampType == ClampType.None) return formula;
        string least = clampType.HasFlag(ClampType.Min) ? $"{range.Min} <= " : "";
        string most = clampType.HasFlag(ClampType.Max) ? $" <= {range.Max}" : "";
        return $"{formula} , {least}f(x){most}";
    }
}
