using System.Diagnostics;

namespace Bench;

internal static class Measure
{
    /// <summary>Repeats an act until it is compiled well, then measures it; prints the median and what it left as garbage.</summary>
    /// <param name="prepare">Comes before each act and is not measured.</param>
    public static void Repeat(string what, double limit, int warmUp, int count, Action act, Action? prepare = null)
    {
        double[] times = new double[count];
        long garbage = 0;
        for (int i = -warmUp; i < count; i++)
        {
            if (i == 0) GC.Collect();
            prepare?.Invoke();
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            act();
            if (i < 0) continue;
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(times);
        Console.WriteLine($"{what}: {times[count / 2]:0.000} ms (at most {limit}), {times[count * 99 / 100]:0.000} ms in the slowest hundredth, "
            + $"{garbage / count} bytes of garbage each");
    }
}
