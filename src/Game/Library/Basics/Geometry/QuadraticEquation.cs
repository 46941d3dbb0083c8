namespace OstrelExtra;

/// <summary>a x² + b x + c</summary>
public readonly record struct QuadraticEquation(float A, float B, float C)
{
    public float Evaluate(float x) => (A * x + B) * x + C;

    /// <summary>Where it is 0; not a number if it never is.</summary>
    /// <param name="neg">The other one of two places.</param>
    public float FindX(bool neg = false)
    {
        if (A == 0) return B == 0 ? float.NaN : -C / B;
        float root = MathF.Sqrt(B * B - 4 * A * C);
        return ((neg ? -root : root) - B) / (2 * A);
    }
}
