namespace Synth;

/// <summary>A machine's clip: start-up, a stretch that loops without a seam, wind-down; all in seconds.</summary>
internal sealed record MachineRun(double Start, double Loop, double Stop)
{
    /// <summary>Full speed is reached so long before the loop begins, for its seam needs the sound just before it.</summary>
    public const double Settle = 0.12;

    public double Length => Start + Loop + Stop;
    public int FirstSample => (int)Math.Round(Start * Wave.Rate);
    public int LoopSamples => (int)Math.Round(Loop * Wave.Rate);

    /// <summary>0 at rest, exactly 1 from shortly before the loop until its end.</summary>
    public double Power(double time)
    {
        double x = time < Start ? time / (Start - Settle) : (Length - time) / Stop;
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>The nearest frequency that fits the loop a whole number of times.</summary>
    public double Fit(double hertz) => Math.Max(1, Math.Round(hertz * Loop)) / Loop;
}
