namespace Synth;

/// <summary>A chord such as Bm7: its root and all its tones, as semitones above C.</summary>
internal sealed record Chord(int Root, int[] Tones)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["add9"] = [0, 2, 4, 7],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["69"] = [0, 2, 4, 7, 9],
    };

    public static Chord Read(Line line)
    {
        if (!Pitch.TryTone(line.Peek, out int root, out string kind) || !Kinds.TryGetValue(kind, out int[]? steps))
            throw line.Expected($"a chord: a tone and one of {string.Join(", ", Kinds.Keys.Skip(1))}");
        line.Skip();
        return new(root, [.. steps.Select(s => (root + s) % 12)]);
    }

    /// <summary>The n-th of the tones, counted upwards from the lowest allowed note.</summary>
    public static int Note(int[] tones, int lowest, int n)
    {
        for (int note = lowest; ; note++)
            if (tones.Contains(note % 12) && --n == 0) return note;
    }
}
