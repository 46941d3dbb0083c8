namespace OstrelExtra;

/// <summary>a x² + b x + c</summary>
public readonly record struct QuadraticEquation(float A, float B, float C)
{
    public float Evaluate(float x) => (A * x + B) * x + C;

    /// <summary>Where the equation is 0; not a number if it never is.</summary>
    /// <param name="neg">The other one of two places.</param>
    public float FindX(bool neg = false)
    {
        if (A == 0) return B == 0 ? float.NaN : -C / B;
        float root = MathF.Sqrt(B * B - 4 * A * C);
        return ((neg ? -root : root) - B) / (2 * A);
    }

    // What the third one must be for the equation to be 0 at a place; for a and b not a number at 0.

    public static float FindA(float b, float c, float x) => x == 0 ? float.NaN : -b / x - c / (x * x);

    public static float FindB(float a, float c, float x) => x == 0 ? float.NaN : -a * x - c / x;

    public static float FindC(float a, float b, float x) => (-a * x - b) * x;
}
