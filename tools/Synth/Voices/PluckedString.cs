namespace Synth;

/// <summary>A string: its shape goes round in a delay line that dulls it.</summary>
internal static class PluckedString
{
    public static void Fill(Span<float> wave, double hertz, double bright, uint seed)
    {
        double dull = 0.5 - 0.45 * bright, delay = Wave.Rate / hertz - dull - 0.5;
        double[] line = Bent((int)delay, bright, seed);
        // The part of the delay that is no whole sample: an all-pass filter, or the string is out of tune.
        double rest = delay - line.Length + 0.5, all = (1 - rest) / (1 + rest);
        double keep = Math.Pow(0.001, Wave.Rate / hertz / wave.Length);
        double last = 0, allIn = 0, allOut = 0;
        for (int n = 0, i = 0; n < wave.Length; n++, i = i + 1 == line.Length ? 0 : i + 1)
        {
            double now = line[i], damped = keep * ((1 - dull) * now + dull * last);
            last = now;
            allOut = all * (damped - allOut) + allIn;
            allIn = damped;
            line[i] = allOut;
            wave[n] = (float)(now * (1 - (double)n / wave.Length));
        }
    }

    /// <summary>The string let go at a quarter of its length, with some roughness of the finger.</summary>
    private static double[] Bent(int size, double bright, uint seed)
    {
        var line = new double[size];
        double soft = 0, mean = 0;
        for (int i = 0; i < size; i++)
        {
            double place = ((double)i / size + 0.125) % 1, bent = place < 0.25 ? 4 * place : (1 - place) / 0.75;
            soft += (0.15 + 0.8 * bright) * (Chance.Signed(seed, i) - soft);
            mean += line[i] = bent - 0.5 + 0.5 * bright * soft;
        }
        for (int i = 0; i < size; i++) line[i] -= mean / size;
        return line;
    }
}
