/*
 * Adds, subtracts, scales and measures pairs of numbers, answering new values.
 */
namespace Sawmill.Fonts;

/// <summary>A point or a direction.</summary>
internal readonly record struct V(double X, double Y)
{
    public static V operator +(V a, V b) => new(a.X + b.X, a.Y + b.Y);
    public static V operator -(V a, V b) => new(a.X - b.X, a.Y - b.Y);
    public static V operator *(V a, double k) => new(a.X * k, a.Y * k);
    public double Dot(V b) => X * b.X + Y * b.Y;
    public double Cross(V b) => X * b.Y - Y * b.X;
    public double Length => Math.Sqrt(X * X + Y * Y);
    /// <summary>
    /// Lengths under 1e-9 give (1, 0) instead of dividing by almost zero.
    /// </summary>
    public V Unit => Length < 1e-9 ? new(1, 0) : this * (1 / Length);
}
