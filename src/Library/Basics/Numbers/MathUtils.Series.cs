namespace KZRA.Core;

public static partial class MathUtils
{
    /// <summary>The sum of the powers of r from n1 to n2.</summary>
    public static double GeometricProgression(double r, int n1, int n2) =>
        r == 1 ? n2 - n1 + 1 : (Math.Pow(r, n1) - Math.Pow(r, n2 + 1)) / (1 - r);

    public static int PositiveIntPow(int i, int p) => PositiveIntPow<int>(i, p);
    public static float PositiveIntPow(float i, int p) => PositiveIntPow<float>(i, p);
    public static double PositiveIntPow(double i, int p) => PositiveIntPow<double>(i, p);

    private static T PositiveIntPow<T>(T i, int p) where T : System.Numerics.INumber<T>
    {
        T power = T.One;
        for (; p > 0; p--) power *= i;
        return power;
    }

    /// <summary>An arch over 0 to 1 that is highest in the middle.</summary>
    public static float GetNormalizedBellHeight(float topHeight, float x) => topHeight + topHeight * -4 * (x - 0.5f) * (x - 0.5f);

    /// <summary>Works out mean, variance and the like of at least one value. The variance is that of the values themselves, not of a sample.</summary>
    public static void CalculateBasicStatistics(IEnumerable<float> vals, out float mean, out float variance, out float stdDev)
    {
        float average = vals.Average();
        mean = average;
        variance = vals.Average(value => (value - average) * (value - average));
        stdDev = MathF.Sqrt(variance);
    }
}
