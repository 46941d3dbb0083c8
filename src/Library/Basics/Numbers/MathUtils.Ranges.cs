namespace KZRA.Core;

/// <summary>Functions of plain numbers and of cells in a grid.</summary>
public static partial class MathUtils
{
    /// <summary>Carries a value from one range to the same place in another; stays within it unless asked not to.</summary>
    public static float Map(float a0, float a1, float aCurr, float b0, float b1, bool unclamped = false)
    {
        float fraction = a0 == a1 ? 0 : (aCurr - a0) / (a1 - a0);
        if (!unclamped) fraction = Math.Clamp(fraction, 0, 1);
        return (b1 - b0) * fraction + b0;
    }

    public static float NanInfOr(float val, float ifNan) => float.IsFinite(val) ? val : ifNan;

    /// <summary>Accepts bounds in the wrong order; the upper one is looked at first.</summary>
    public static double Clamp(double value, double min, double max) => value > max ? max : value < min ? min : value;

    public static double Lerp(double a, double b, double t) => LerpUnclamped(a, b, Clamp(t, 0, 1));

    public static double LerpUnclamped(double a, double b, double t) => (b - a) * t + a;

    public static double InverseLerp(double a, double b, double x) => Clamp(InverseLerpUnclamped(a, b, x), 0, 1);

    /// <summary>Tells where x lies between a and b. With equal bounds it is infinite, or not a number at the bound itself.</summary>
    public static double InverseLerpUnclamped(double a, double b, double x) =>
        a == b ? (x - a) * double.PositiveInfinity : (x - a) / (b - a);

    /// <inheritdoc cref="InverseLerpUnclamped(double, double, double)"/>
    public static float InverseLerpUnclamped(float a, float b, float x) => a == b ? (x - a) * float.PositiveInfinity : (x - a) / (b - a);

    /// <summary>The nearest of some evenly spaced points, both ends included; there must be two at least.</summary>
    public static float StepSnap(float from, float to, float value, int steps)
    {
        int last = steps - 1;
        float step = MathF.Round(Map(from, to, value, 0, last));
        return (to - from) * Math.Clamp(step / last, 0, 1) + from;
    }

    /// <summary>How much of the way up to a value is done, from 0 to 1; all of it where there is no way.</summary>
    public static float Progress(double from, double to, double reached) => to > from ? (float)InverseLerp(from, to, reached) : 1;

    /// <summary>Wraps into 0 to count − 1.</summary>
    public static int Repeat(int value, int count)
    {
        if (count < 1) return 0;
        int rest = value % count;
        return rest < 0 ? rest + count : rest;
    }

    /// <summary>Wraps into a range. Whole turns end at the start going up and at the end going down.</summary>
    public static double Repeat(double d, double a, double b)
    {
        if (a == b) return a;
        double turns = (d - a) / (b - a), fraction = Math.Abs(turns - Math.Truncate(turns));
        return LerpUnclamped(a, b, turns < 0 ? 1 - fraction : fraction);
    }

    /// <summary>Goes from 0 up to the maximum and back, on and on.</summary>
    public static float PingPong(float value, int max)
    {
        if (max < 1) return 0;
        float turn = MathF.Ceiling(value / max);
        return turn % 2 == 0 ? max * turn - value : value - max * (turn - 1);
    }

    /// <summary>Goes from one end of a range to the other and back, on and on.</summary>
    public static double PingPong(double d, double a, double b)
    {
        if (a == b) return a;
        double turns = (d - a) / (b - a), whole = Math.Floor(turns), way = (b - a) * (turns - whole);
        return whole % 2 == 0 ? a + way : b - way;
    }

    /// <summary>Puts two values into ascending order.</summary>
    public static void Order<T>(ref T t1, ref T t2)
    {
        if (Comparer<T>.Default.Compare(t2, t1) < 0) (t1, t2) = (t2, t1);
    }
}
