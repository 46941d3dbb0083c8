namespace Synth;

/// <summary>One line of a sound: a voice that is heard once, some times, or as long as a machine runs.</summary>
internal sealed class Hit(int number, double time, string voice, int[] notes)
{
    /// <summary>The last hits of a machine end before its clip does.</summary>
    private const double LastHit = 0.25;
    private const double Inaudible = 0.02;

    public double Level { get; set; } = 1;
    public double Length { get; set; } = 0.2;
    public double Every { get; set; }
    public int Times { get; set; } = 1;
    public double Slower { get; set; } = 1;
    public double Fading { get; set; } = 1;

    public IEnumerable<Note> Play(string piece, int version, MachineRun? run)
    {
        double hertz = Pitch.Hertz(notes[version % notes.Length]);
        uint seed = Chance.Seed(piece) + 977 * (uint)number;
        var beats = run != null && Every > 0 ? WhileRunning(run, seed) : Repeated(seed);
        return beats.Where(b => b.Level > Inaudible)
            .Select(b => new Note(b.Time, voice, hertz, Length, b.Level * (1 - 0.15 * Chance.Share(b.Seed, 1)), 0, b.Seed));
    }

    /// <summary>The hits while a machine runs, the same in every round of the loop.</summary>
    private IEnumerable<(double Time, double Level, uint Seed)> WhileRunning(MachineRun run, uint seed)
    {
        int round = Math.Max(1, (int)Math.Round(run.Loop / Every));
        double every = run.Loop / round;
        for (int k = 0; time + k * every < run.Length - LastHit; k++)
            yield return (time + k * every, Level * run.Power(time + k * every), Chance.Hash(seed, k % round));
    }

    private IEnumerable<(double Time, double Level, uint Seed)> Repeated(uint seed)
    {
        double at = time, every = Every, level = Level;
        for (int k = 0; k < Times; k++, at += every, every *= Slower, level *= Fading)
            yield return (at, level, Chance.Hash(seed, k));
    }
}
