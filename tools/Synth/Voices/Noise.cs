namespace Synth;

internal static class Noise
{
    /// <summary>In a running machine the noise repeats with the loop, so that its seam is not heard.</summary>
    public static void Fill(Span<float> wave, Tone tone)
    {
        int period = tone.Run?.LoopSamples ?? int.MaxValue;
        for (int n = 0; n < wave.Length; n++) wave[n] = (float)Chance.Signed(tone.Seed, n % period);
    }
}
