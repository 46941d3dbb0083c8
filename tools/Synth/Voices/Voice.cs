/*
 * Plays layers into one sum, with a gain that levels voices against each other. The constructor
 * finds that gain by sending a trial note through Play while _gain is still 1, so _layers must be
 * set first.
 */
using System.Buffers;

namespace Synth;

/// <summary>What a thing sounds like: layers played together. All voices are equally loud at level 1.</summary>
internal sealed class Voice
{
    private const double TrialLoudness = -20;
    private readonly IReadOnlyList<Layer> _layers;
    private readonly double _gain = 1;

    public Voice(IReadOnlyList<Layer> layers)
    {
        _layers = layers;
        MachineRun? run = layers.Any(l => l.Spin != 1) ? new(0.2, 1, 0.2) : null;
        float[] trial = Play(new(Pitch.Hertz(Pitch.D4), 0.8, run, 1), 1);
        // Decibels become a factor: a trial at -26 needs 6 more, so the gain is about 2.
        _gain = Math.Pow(10, (TrialLoudness - Loudness.Loudest([trial])) / 20);
    }

    public float[] Play(Tone tone, double level)
    {
        var sum = new float[_layers.Max(l => l.Samples(tone))];
        for (int i = 0; i < _layers.Count; i++)
        {
            int length = _layers[i].Samples(tone);
            float[] rented = ArrayPool<float>.Shared.Rent(length);
            Span<float> wave = rented.AsSpan(0, length);
            // A rented array may hold old sound, and StruckWood adds to what is there.
            wave.Clear();
            _layers[i].Render(wave, tone with { Seed = Chance.Hash(tone.Seed, i) });
            for (int n = 0; n < length; n++) sum[n] += (float)(wave[n] * level * _gain);
            ArrayPool<float>.Shared.Return(rented);
        }
        return sum;
    }
}
