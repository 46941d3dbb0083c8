/*
 * Turns a music block into one piece whose notes carry absolute times. A first pass collects
 * settings and verses; a second walks the form and lets the tracks of each verse play from its
 * start. The summed verse lengths become the length of the piece.
 */
namespace Synth;

/// <summary>Reads a music loop: verses of chords and tracks, played in the order of its form.</summary>
internal static class MusicReader
{
    public static Piece Read(Block block, IReadOnlyDictionary<string, Voice> voices)
    {
        var settings = new PieceSettings { Loudness = -24 };
        double tempo = 80, beats = 4;
        Line? form = null;
        var verses = new Dictionary<string, Verse>();
        Verse? verse = null;
        foreach (Line line in block.Lines)
            switch (line.Peek)
            {
                case "tempo": line.Skip(); tempo = line.Amount(); break;
                case "beats": line.Skip(); beats = line.Count(); break;
                // Kept unread until all verses are known, so the form may stand above them.
                case "form": line.Skip(); form = line; break;
                case "verse": line.Skip(); verses[line.Word("a name")] = verse = new(); break;
                case "chords" when verse != null: verse.ReadChords(line); break;
                // Before the first verse, other lines are settings; after it, they are tracks.
                default:
                    if (verse == null) settings.Read(line);
                    else verse.Tracks.Add(TrackReader.Read(line, voices));
                    break;
            }
        if (form == null) throw block.Head.Mistake("a music needs a form, such as: form A B A");

        var notes = new List<Note>();
        // Tempo 80 with 4 beats gives 0.75 s a beat and 3 s a bar; each chord lasts one bar.
        double beat = 60 / tempo, bar = beats * 60 / tempo, start = 0;
        uint turn = 0;
        while (!form.IsOver)
        {
            if (!verses.TryGetValue(form.Peek, out verse) || verse.Chords.Count == 0) throw form.Expected("a verse with chords");
            form.Skip();
            // The turn changes the seed, so a repeated verse does not reuse its earlier one.
            uint seed = Chance.Seed(block.Name) + 7919 * ++turn;
            foreach (Track track in verse.Tracks) notes.AddRange(track.Play(verse.Chords, start, bar, beat, ++seed));
            start += verse.Chords.Count * bar;
        }
        return new(block.Name, settings, notes, start);
    }
}
