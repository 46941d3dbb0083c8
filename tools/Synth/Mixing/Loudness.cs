namespace Synth;

/// <summary>Loudness as broadcasters measure it (K-weighted, in windows of 0.4 s), in LUFS.</summary>
internal static class Loudness
{
    private const int Window = Wave.Rate * 2 / 5, Hop = Wave.Rate / 10;

    /// <summary>The loudest 0.4 s; right for short effects.</summary>
    public static double Loudest(float[][] sound) => Decibel(Windows(sound).Max());

    /// <summary>The mean over the whole, without its quiet places; right for loops.</summary>
    public static double Whole(float[][] sound)
    {
        var heard = Windows(sound).Where(p => Decibel(p) > -70).ToList();
        if (heard.Count == 0) return Decibel(0);
        double gate = Decibel(heard.Average()) - 10;
        return Decibel(heard.Where(p => Decibel(p) > gate).Average());
    }

    private static double Decibel(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    private static List<double> Windows(float[][] sound)
    {
        int length = sound[0].Length;
        var sums = new double[length / Hop + 6];
        foreach (float[] channel in sound)
        {
            // Two filters imitate the ear: a shelf that lifts what is high, then a cut of what is very low.
            double a1 = 0, a2 = 0, b1 = 0, b2 = 0;
            for (int n = 0; n < length; n++)
            {
                double a = channel[n] + 1.69065929318241 * a1 - 0.73248077421585 * a2;
                double shelf = 1.53512485958697 * a - 2.69169618940638 * a1 + 1.19839281085285 * a2;
                (a1, a2) = (a, a1);
                double b = shelf + 1.99004745483398 * b1 - 0.99007225036621 * b2;
                double heard = b - 2 * b1 + b2;
                (b1, b2) = (b, b1);
                sums[n / Hop] += heard * heard;
            }
        }
        var windows = new List<double>();
        for (int i = 0; i == 0 || (i + 4) * Hop <= length; i++)
            windows.Add((sums[i] + sums[i + 1] + sums[i + 2] + sums[i + 3]) / Window);
        return windows;
    }
}
