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
}
