namespace Synth;

/// <summary>What every sound keeps to, so that all of them together stay pleasant.</summary>
internal static class Rules
{
    private const double LoudestPeak = -1.9;
    /// <summary>The game lets shorter hits repeat after 0.1 s, longer ones only after 0.5 s.</summary>
    private const double LongestWorldHit = 0.5;
    private const int CSharp = 1;
    /// <summary>D, E, F#, A, B: in any mixture they sound well.</summary>
    private static readonly int[] EffectTones = [2, 4, 6, 9, 11];

    public static IEnumerable<string> Broken(Piece piece, Measures m)
    {
        PieceSettings settings = piece.Settings;
        // Sharp hits reach the highest peak before they are as loud as asked.
        if (m.Loudness > settings.Loudness + 0.5 || (m.Loudness < settings.Loudness - 0.5 && m.Peak < LoudestPeak - 0.2))
            yield return Say($"has {m.Loudness:0.0} LUFS, not {settings.Loudness:0.0}");
        if (m.Peak > LoudestPeak) yield return Say($"peaks at {m.Peak:0.0} dB; the limit is {LoudestPeak}");
        if (m.Seam >= 3) yield return Say($"clicks where its loop begins anew: seam {m.Seam:0.0}; the limit is 3");
        if (m.Centre >= 1500) yield return Say($"is shrill: centre {m.Centre:0} Hz; the limit is 1500");
        if (m.Shrill >= 3) yield return Say($"is shrill: {m.Shrill:0.0} % above 5 kHz; the limit is 3");
        if (settings is { Versions: > 1, Mix: < 1 } && m.Seconds >= LongestWorldHit)
            yield return Say($"lasts {m.Seconds:0.00} s; hits in the world are shorter than {LongestWorldHit}");
        foreach (int tone in piece.Notes.Select(n => Pitch.Tone(n.Hertz)).Distinct())
            if (piece.IsMusic ? tone == CSharp : !EffectTones.Contains(tone))
                yield return Say($"plays {Pitch.Name(tone)}, which clashes with other sounds");

        string Say(FormattableString what) => $"{piece.Name} {FormattableString.Invariant(what)}";
    }
}
