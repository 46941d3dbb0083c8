namespace Synth;

/// <summary>One voice of a verse and the pattern it repeats until the verse is over.</summary>
internal sealed class Track(string voice)
{
    /// <summary>Players are never exactly in time, nor do they strike a chord's tones at once.</summary>
    private const double Late = 0.012, Spread = 0.018;

    public double Level { get; set; } = 1;
    public double Pan { get; set; }
    /// <summary>Loudness of the first and last notes, as a share of the middle ones.</summary>
    public double Rise { get; set; } = 1;
    public int Low { get; set; } = Pitch.D4;
    /// <summary>Length of one sign, as a share of four beats.</summary>
    public double Step { get; set; } = 0.125;
    public int FirstBar { get; set; } = 1;
    public int LastBar { get; set; } = int.MaxValue;
    public List<Sign> Pattern { get; } = [];

    public IEnumerable<Note> Play(List<Chord> chords, double start, double bar, double beat, uint seed)
    {
        double step = 4 * beat * Step;
        int from = FirstBar - 1, until = Math.Min(LastBar, chords.Count);
        int count = (int)Math.Round((until - from) * bar / step);
        for (int k = 0; k < count; k++)
        {
            Sign sign = Pattern[k % Pattern.Count];
            if (sign == Sign.Rest || sign == Sign.RingOn) continue;
            int steps = 1;
            while (k + steps < count && Pattern[(k + steps) % Pattern.Count] == Sign.RingOn) steps++;
            if (sign.IsHalfTheTime && Chance.Share(seed, 3 * k) < 0.5) continue;
            double level = Level * sign.Loudness;
            level *= 0.86 + 0.28 * Chance.Share(seed, 3 * k + 1);
            level *= Rise + (1 - Rise) * Math.Sin(Math.PI * k / count);
            double within = from * bar + k * step, late = Late * Chance.Share(seed, 3 * k + 2), spread = 0;
            Chord chord = chords[Math.Min(chords.Count - 1, (int)(within / bar + 1e-6))];
            foreach (SignTone tone in sign.Tones)
            {
                int note = tone.Note(chord, Low);
                double time = start + within + late + spread;
                yield return new(time, voice, Pitch.Hertz(note), steps * step, level, Pan, Chance.Hash(seed, k + 1000 * note));
                spread += Spread;
            }
        }
    }
}
