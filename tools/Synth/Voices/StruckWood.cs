namespace Synth;

/// <summary>Bars, blocks and rings: partials that fade at their own pace, each time a little different.</summary>
internal static class StruckWood
{
    public static void Fill(Span<float> wave, double hertz, Partial[] partials, Tone tone)
    {
        for (int k = 0; k < partials.Length; k++)
        {
            var (ratio, level, seconds) = partials[k];
            double frequency = hertz * ratio * (1 + 0.002 * Chance.Signed(tone.Seed, 2 * k));
            if (frequency > 0.42 * Wave.Rate) continue;
            double gain = level * (1 + 0.15 * Chance.Signed(tone.Seed, 2 * k + 1));
            int count = Math.Min(wave.Length, (int)(seconds * tone.Ring * Wave.Rate));
            // A point turning on a shrinking circle is a fading sine, without computing one per sample.
            double turn = 2 * Math.PI * frequency / Wave.Rate, fade = Math.Exp(-6.9 / count);
            double cos = Math.Cos(turn) * fade, sin = Math.Sin(turn) * fade, x = gain, y = 0;
            for (int n = 0; n < count; n++)
            {
                wave[n] += (float)(y * (1 - (double)n / count));
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
            }
        }
    }
}
