/*
 * Adds up a phase from 0 to 1 sample by sample and reads the wave's shape from it, so the pitch
 * can move without a jump. Bend, spin and wobble are gathered into one speed factor, renewed every
 * Layer.Block samples. In a machine run, pitch and wobble are first fitted to whole turns per
 * loop, to help the seam close.
 */
namespace Synth;

/// <summary>Sine, triangle and saw waves, whose pitch may bend, wobble and follow a machine's speed.</summary>
internal static class Oscillator
{
    public static void Fill(Span<float> wave, double hertz, Layer layer, Tone tone)
    {
        MachineRun? run = tone.Run;
        double wobble = layer.Wobble.Hertz;
        if (run != null)
        {
            hertz = run.Fit(hertz);
            if (wobble > 0) wobble = run.Fit(wobble);
        }
        double phase = 0, speed = 1, length = (double)wave.Length / Wave.Rate;
        for (int n = 0; n < wave.Length; n++)
        {
            if (n % Layer.Block == 0)
            {
                double time = (double)n / Wave.Rate;
                // Bend counts semitones: 12 doubles the frequency and -12 halves it.
                speed = Math.Pow(2, layer.Bend.At(time, length) / 12);
                if (run != null) speed *= layer.Spin + (1 - layer.Spin) * run.Power(time);
                if (wobble > 0) speed *= 1 + layer.Wobble.Depth * Math.Sin(2 * Math.PI * wobble * time);
            }
            double step = hertz * speed / Wave.Rate;
            wave[n] = (float)(layer.Source switch
            {
                Source.Sine => Math.Sin(2 * Math.PI * phase),
                Source.Triangle => 4 * Math.Abs((phase + 0.75) % 1 - 0.5) - 1,
                _ => 2 * phase - 1 - Corner(phase, step),
            });
            phase += step;
            phase -= Math.Floor(phase);
        }
    }

    /// <summary>Rounds the jump of a saw wave, so that it has no false high tones.</summary>
    private static double Corner(double phase, double step)
    {
        // Just after the jump: at phase 0 this gives -1, so the saw's own -1 becomes 0, the middle
        // of the jump.
        if (phase < step)
        {
            double t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            double t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}
