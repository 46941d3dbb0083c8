using System.Diagnostics;

namespace Bench;

internal static class Measure
{
    /// <summary>Repeats an act until it is compiled well, then measures it; prints the median and what it left as garbage.</summary>
    public static void Repeat(string what, double limit, int warmUp, int count, Action act)
    {
        for (int i = 0; i < warmUp; i++) act();
        GC.Collect();
        double[] times = new double[count];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < count; i++)
        {
            long start = Stopwatch.GetTimestamp();
            act();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / count;
        Array.Sort(times);
        Console.WriteLine($"{what}: {times[count / 2]:0.000} ms (at most {limit}), {times[count * 99 / 100]:0.000} ms in the slowest hundredth, {garbage} bytes of garbage each");
    }
}
