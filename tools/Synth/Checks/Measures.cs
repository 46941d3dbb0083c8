namespace Synth;

/// <summary>What ears would notice of a sound: loudness, clicks, shrillness.</summary>
internal sealed record Measures(string Name, double Seconds, double Peak, double Loudness, double Seam, double Centre, double Shrill)
{
    public const string Head = "name                      sec   peak    lufs   seam  centre  >5k%";

    public static Measures Of(Piece piece, float[][] sound)
    {
        float[] mono = sound.Length == 1 ? sound[0] : [.. sound[0].Zip(sound[1], (left, right) => (left + right) / 2)];
        var spectrum = new Spectrum(mono);
        double peak = 20 * Math.Log10(sound.Max(channel => channel.Max(Math.Abs)) + 1e-6);
        return new(piece.Name, (double)mono.Length / Wave.Rate, peak, Leveller.Measure(sound, piece),
            piece.Loops ? SeamOf(mono, piece.Settings.Run) : 0, spectrum.Centre, 100 * spectrum.Above(5000));
    }

    /// <summary>The step from the loop's end to its start, compared with the usual steps after it: about 1 is not heard.</summary>
    private static double SeamOf(float[] wave, MachineRun? run)
    {
        int first = run?.FirstSample ?? 0, last = first + (run?.LoopSamples ?? wave.Length) - 1;
        double usual = Enumerable.Range(first + 1, 400).Average(n => Math.Abs(wave[n] - (double)wave[n - 1])) + 1e-5;
        return Math.Abs(wave[first] - wave[last]) / usual;
    }

    public override string ToString() =>
        FormattableString.Invariant($"{Name,-24}{Seconds,5:0.00}{Peak,7:0.0}{Loudness,8:0.0}{Seam,7:0.0}{Centre,8:0}{Shrill,6:0.0}");
}
