namespace Synth;

internal enum Source { Sine, Triangle, Saw, Noise, Struck, Pluck }

/// <summary>One partial of a struck thing: multiple of the note's frequency, loudness, seconds until it is gone.</summary>
internal readonly record struct Partial(double Ratio, double Level, double Seconds);

/// <summary>A movement that repeats: how often a second, and how deep.</summary>
internal readonly record struct Swing(double Hertz, double Depth);

/// <summary>One line of a voice: a source of sound with its envelope, filters and movements.</summary>
internal sealed class Layer(Source source)
{
    /// <summary>Moving values are looked up once in so many samples.</summary>
    public const int Block = 16;

    public Source Source { get; } = source;
    public Partial[] Partials { get; set; } = [];
    public double Ratio { get; set; } = 1;
    public double Bright { get; set; } = 0.5;

    public double Attack { get; set; } = 0.002;
    public double Hold { get; set; }
    public bool HoldsNote { get; set; }
    public double Fade { get; set; } = 0.3;
    public Curve Level { get; set; } = new(1);

    public Curve? Low { get; set; }
    public Curve? High { get; set; }
    public Curve? Band { get; set; }
    public double Q { get; set; } = 0.7;

    public Curve Bend { get; set; } = new(0);
    /// <summary>A machine's speed at rest, as a share of its full speed.</summary>
    public double Spin { get; set; } = 1;
    public Swing Wobble { get; set; }
    public Swing Shake { get; set; }
    public Swing Teeth { get; set; }

    public bool Rings => Source is Source.Struck or Source.Pluck;

    public double HoldSeconds(Tone tone) => HoldsNote ? tone.Length : Hold;

    public int Samples(Tone tone) => (int)(Wave.Rate * (tone.Run?.Length ?? Source switch
    {
        Source.Struck => Partials.Max(p => p.Seconds) * tone.Ring,
        Source.Pluck => Fade * tone.Ring,
        _ => Attack + HoldSeconds(tone) + Fade,
    }));

    /// <summary>Writes the layer into an empty wave of its length.</summary>
    public void Render(Span<float> wave, Tone tone)
    {
        double hertz = tone.Hertz * Ratio;
        switch (Source)
        {
            case Source.Struck: StruckWood.Fill(wave, hertz, Partials, tone); break;
            case Source.Pluck: PluckedString.Fill(wave, hertz, Bright, tone.Seed); break;
            case Source.Noise: Noise.Fill(wave, tone); break;
            default: Oscillator.Fill(wave, hertz, this, tone); break;
        }
        LayerShape.Apply(wave, this, tone);
    }
}
