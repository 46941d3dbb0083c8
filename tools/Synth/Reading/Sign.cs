namespace Synth;

/// <summary>One step of a track's pattern: a rest, a note that rings on, or tones to play.</summary>
internal sealed class Sign(SignTone[] tones, double loudness, bool isHalfTheTime)
{
    public static readonly Sign Rest = new([], 0, false), RingOn = new([], 0, false);

    public SignTone[] Tones { get; } = tones;
    public double Loudness { get; } = loudness;
    public bool IsHalfTheTime { get; } = isHalfTheTime;
}

internal enum SignToneKind { OfChord, Root, Lowest, Named }

/// <summary>One tone of a sign. All but the named ones follow the bar's chord and the track's lowest note.</summary>
internal readonly record struct SignTone(SignToneKind Kind, int Number)
{
    public static bool TryParse(string text, out SignTone tone)
    {
        tone = text switch
        {
            "r" => new(SignToneKind.Root, 1),
            "x" => new(SignToneKind.Lowest, 0),
            _ when int.TryParse(text, out int n) && n > 0 => new(SignToneKind.OfChord, n),
            _ when Pitch.TryNote(text, out int note) => new(SignToneKind.Named, note),
            _ => default,
        };
        return tone != default;
    }

    public int Note(Chord chord, int lowest) => Kind switch
    {
        SignToneKind.OfChord => Chord.Note(chord.Tones, lowest, Number),
        SignToneKind.Root => Chord.Note([chord.Root], lowest, 1),
        SignToneKind.Lowest => lowest,
        _ => Number,
    };
}
