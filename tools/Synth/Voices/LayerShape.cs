/*
 * Shapes a wave in place after its source has filled it: filters, then shake and teeth, then
 * envelope and level. Apply looks up the moving values once per Layer.Block samples and holds them
 * in between. With a MachineRun, its power takes the place of the envelope, and also slows the
 * swings and dulls the low and band filters.
 */
namespace Synth;

/// <summary>What happens to every source alike: filters, trembling and the envelope.</summary>
internal static class LayerShape
{
    public static void Apply(Span<float> wave, Layer layer, Tone tone)
    {
        MachineRun? run = tone.Run;
        Filter? low = layer.Low == null ? null : new(), high = layer.High == null ? null : new();
        Filter? band = layer.Band == null ? null : new();
        double shake = Fit(layer.Shake), teeth = Fit(layer.Teeth), shakePhase = 0, teethPhase = 0;
        double length = (double)wave.Length / Wave.Rate, hold = layer.HoldSeconds(tone), power = 1, level = 1;
        for (int n = 0; n < wave.Length; n++)
        {
            double time = (double)n / Wave.Rate;
            // True at sample 0 too, so the filters are set before they are first used.
            if (n % Layer.Block == 0)
            {
                if (run != null) power = run.Power(time);
                double duller = run == null ? 1 : 0.35 + 0.65 * power;
                low?.Set(Hertz(layer.Low!) * duller, 0.7);
                high?.Set(Hertz(layer.High!), 0.7);
                band?.Set(Hertz(layer.Band!) * duller, layer.Q);
                level = layer.Level.At(time, length);
            }
            double x = wave[n];
            if (band != null) x = band.Band(x);
            if (low != null) x = low.Low(x);
            if (high != null) x = high.High(x);
            double speed = run == null ? 1 : layer.Spin + (1 - layer.Spin) * power;
            if (shake > 0)
            {
                x *= 1 - layer.Shake.Depth * (0.5 - 0.5 * Math.Cos(2 * Math.PI * shakePhase));
                shakePhase += shake * speed / Wave.Rate;
            }
            if (teeth > 0)
            {
                double bite = 0.5 + 0.5 * Math.Cos(2 * Math.PI * teethPhase);
                // The fourth power makes narrow peaks: a quarter turn from one, bite is 0.5, and
                // at depth 1 only 0.0625 of the sound is left.
                x *= 1 - layer.Teeth.Depth * (1 - bite * bite * bite * bite);
                teethPhase += teeth * speed / Wave.Rate;
            }
            wave[n] = (float)(x * (run != null ? power : Envelope(layer, time, hold)) * level);

            double Hertz(Curve curve) => curve.At(time, length) * (curve.IsRelative ? tone.Hertz : 1);
        }

        // A swing of 0 must stay 0 to remain off, as run.Fit would raise it to one turn per loop.
        double Fit(Swing swing) => run != null && swing.Hertz > 0 ? run.Fit(swing.Hertz) : swing.Hertz;
    }

    private static double Envelope(Layer layer, double time, double hold)
    {
        if (time < layer.Attack) return 0.5 - 0.5 * Math.Cos(Math.PI * time / layer.Attack);
        if (layer.Rings || time < layer.Attack + hold) return 1;
        double x = (time - layer.Attack - hold) / layer.Fade;
        // The factor 1 - x brings the end down to 0, where the exponential alone would stop near
        // 0.004.
        return x >= 1 ? 0 : Math.Exp(-5.5 * x) * (1 - x);
    }
}
