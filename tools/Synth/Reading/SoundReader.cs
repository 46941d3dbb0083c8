/*
 * Builds one piece for each version of a sound. All lines are read first, into settings that the
 * versions share and a list of hits; then each version plays the hits under its own name. Read is
 * an iterator: it does nothing, and reports no mistake, until its result is enumerated.
 */
namespace Synth;

/// <summary>Reads an effect or a machine: a list of hits, in one or more versions.</summary>
internal static class SoundReader
{
    public static IEnumerable<Piece> Read(Block block, IReadOnlyDictionary<string, Voice> voices)
    {
        var settings = new PieceSettings();
        var hits = new List<Hit>();
        for (int i = 0; i < block.Lines.Count; i++)
        {
            Line line = block.Lines[i];
            // Hits begin with their time, so a digit tells them from settings. The line's place in
            // the block feeds the hit's seed, so moving lines changes the seeds.
            if (char.IsDigit(line.Peek[0])) hits.Add(ReadHit(line, i + 1, voices));
            else settings.Read(line);
        }
        if (hits.Count == 0) throw block.Head.Mistake("a sound needs at least one hit");
        // Hits play only now, as a run setting may stand below them.
        for (int version = 0; version < settings.Versions; version++)
        {
            // The name feeds the seeds too, which sets the versions apart.
            string name = settings.Versions == 1 ? block.Name : $"{block.Name}-{version + 1}";
            yield return new(name, settings, [.. hits.SelectMany(hit => hit.Play(name, version, settings.Run))]);
        }
    }

    private static Hit ReadHit(Line line, int number, IReadOnlyDictionary<string, Voice> voices)
    {
        // The order of these arguments is the order of the words in the line.
        var hit = new Hit(number, line.Number(), line.Voice(voices), ReadNotes(line));
        while (!line.IsOver)
        {
            string word = line.Word("a setting");
            switch (word)
            {
                case "level": hit.Level = line.Amount(); break;
                case "for": hit.Length = line.Amount(); break;
                case "every": hit.Every = line.Amount(); break;
                case "times": hit.Times = line.Count(); break;
                case "slower": hit.Slower = line.Amount(); break;
                case "fading": hit.Fading = line.Amount(); break;
                default: throw line.Mistake($"unknown word \"{word}\"");
            }
        }
        return hit;
    }

    /// <summary>
    /// Versions take the notes in turn: D4/F4 with three versions gives D4, F4, D4. An empty part,
    /// as in D4/, is a mistake.
    /// </summary>
    private static int[] ReadNotes(Line line)
    {
        string text = line.Word("a note");
        return [.. text.Split('/').Select(name => Pitch.TryNote(name, out int note) ? note
            : throw line.Mistake($"expected a note such as F#4, found \"{name}\""))];
    }
}
