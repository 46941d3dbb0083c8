namespace Synth;

/// <summary>Notes as numbers, a semitone apart: 69 is A4, 440 Hz.</summary>
internal static class Pitch
{
    public const int D4 = 62;
    private static readonly string[] Names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    public static double Hertz(double note) => 440 * Math.Pow(2, (note - 69) / 12);

    /// <summary>The nearest tone, as semitones above C.</summary>
    public static int Tone(double hertz) => ((int)Math.Round(69 + 12 * Math.Log2(hertz / 440)) + 120) % 12;

    public static string Name(int tone) => Names[tone];

    public static bool TryNote(string text, out int note)
    {
        note = 0;
        if (!TryTone(text, out int tone, out string rest) || !int.TryParse(rest, out int octave)) return false;
        note = 12 * (octave + 1) + tone;
        return octave is >= 0 and <= 9;
    }

    /// <summary>The letter that a note or chord begins with, as semitones above C, and what follows it.</summary>
    public static bool TryTone(string text, out int tone, out string rest)
    {
        tone = text == "" || text[0] == ' ' ? -1 : "C D EF G A B".IndexOf(text[0]);
        rest = "";
        if (tone < 0) return false;
        int sharp = text.Length < 2 ? 0 : text[1] == '#' ? 1 : text[1] == 'b' ? -1 : 0;
        tone = (tone + sharp + 12) % 12;
        rest = text[(sharp == 0 ? 1 : 2)..];
        return true;
    }
}
