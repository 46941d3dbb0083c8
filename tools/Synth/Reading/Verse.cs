namespace Synth;

/// <summary>A part of a music: one chord a bar, and the tracks that play over them.</summary>
internal sealed class Verse
{
    public List<Chord> Chords { get; } = [];
    public List<Track> Tracks { get; } = [];

    public void ReadChords(Line line)
    {
        line.Skip();
        while (!line.IsOver)
        {
            if (line.Peek != "." || Chords.Count == 0)
            {
                Chords.Add(Chord.Read(line));
                continue;
            }
            Chords.Add(Chords[^1]);
            line.Skip();
        }
    }
}
