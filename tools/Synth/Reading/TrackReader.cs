/*
 * Turns one line of text into a Track: first the voice, then settings up to the colon, then the
 * pattern. Read takes the line word by word and hands pairs and signs to its helpers. These look
 * at a word with Peek and call Skip only once it has proved good, so a mistake is raised while
 * that word is still the current one.
 */
namespace Synth;

/// <summary>Reads "marimba low D4 level 0.5 step 1/8 : 1 . 3' . 2+4 _ .".</summary>
internal static class TrackReader
{
    public static Track Read(Line line, IReadOnlyDictionary<string, Voice> voices)
    {
        var track = new Track(line.Voice(voices));
        while (line.Peek != ":")
        {
            string word = line.Word("a setting or :");
            switch (word)
            {
                case "level": track.Level = line.Amount(); break;
                case "pan": track.Pan = line.Number(); break;
                case "rise": track.Rise = line.Number(); break;
                case "low": track.Low = line.Note(); break;
                case "step": track.Step = ReadPair(line, '/', (a, b) => (double)a / b); break;
                case "bars": (track.FirstBar, track.LastBar) = ReadPair(line, '-', (a, b) => (a, b)); break;
                default: throw line.Mistake($"unknown word \"{word}\"");
            }
        }
        line.Skip();
        while (!line.IsOver)
        {
            if (line.Peek == "|") line.Skip();
            else track.Pattern.Add(ReadSign(line));
        }
        return track.Pattern.Count > 0 ? track : throw line.Expected("a pattern");
    }

    private static T ReadPair<T>(Line line, char between, Func<int, int, T> make)
    {
        // Exactly two whole numbers of at least 1 must come out: 1/8 passes, while 1/0 and 1/2/3
        // fail, so step never divides by zero.
        string[] parts = line.Peek.Split(between);
        if (parts.Length != 2 || !int.TryParse(parts[0], out int a) || !int.TryParse(parts[1], out int b) || a < 1 || b < 1)
            throw line.Expected($"two numbers such as 1{between}8");
        line.Skip();
        return make(a, b);
    }

    private static Sign ReadSign(Line line)
    {
        string text = line.Peek;
        if (text is "." or "_")
        {
            line.Skip();
            return text == "." ? Sign.Rest : Sign.RingOn;
        }
        // A ! wins over a ', so 3!' has loudness 1.3.
        double loudness = text.Contains('!') ? 1.3 : text.Contains('\'') ? 0.6 : 1;
        // Trim takes marks from the ends only: 2+4' gives the tones 2 and 4, which share loudness
        // 0.6.
        string[] tones = text.Trim('?', '!', '\'').Split('+');
        SignTone[] read = [.. tones.Select(tone => SignTone.TryParse(tone, out SignTone found) ? found : throw line.Expected(
            "a sign: a number, r, x, a note such as F#4, . or _"))];
        line.Skip();
        return new(read, loudness, text.Contains('?'));
    }
}
