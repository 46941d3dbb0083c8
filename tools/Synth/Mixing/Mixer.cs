namespace Synth;

/// <summary>Turns a piece into samples, one array a channel: notes, room, seamless ends, loudness.</summary>
internal static class Mixer
{
    private const double LongestEffect = 3.5;
    /// <summary>Notes rendered at the same time; enough for all processors, few enough for the memory.</summary>
    private const int Together = 64;

    public static float[][] Render(Piece piece, IReadOnlyDictionary<string, Voice> voices)
    {
        MachineRun? run = piece.Settings.Run;
        double seconds = piece.IsMusic ? piece.MusicSeconds : run?.Length ?? LongestEffect;
        var track = new StereoTrack((int)Math.Round(Wave.Rate * seconds), wraps: piece.IsMusic);
        foreach (Note[] notes in piece.Notes.Chunk(Together))
        {
            var waves = new float[notes.Length][];
            Parallel.For(0, notes.Length, i => waves[i] = Play(notes[i], run, voices[notes[i].Voice]));
            for (int i = 0; i < notes.Length; i++) track.Add(notes[i], waves[i]);
        }
        if (piece.Settings.RoomShare > 0) track.AddRoom(piece.Settings.RoomShare, piece.Settings.RoomSeconds);
        if (run != null) Join(track.Left, run);
        float[][] sound = Leveller.Level(piece.IsMusic ? [Narrow(track.Left), Narrow(track.Right)] : [Narrow(track.Left)], piece);
        return piece.Loops ? sound : [Trim(sound[0])];
    }

    private static float[] Narrow(double[] wave) => Array.ConvertAll(wave, x => (float)x);

    /// <summary>A note at the very start of a machine's clip runs with the machine; later ones are hits.</summary>
    private static float[] Play(Note note, MachineRun? run, Voice voice) =>
        voice.Play(new(note.Hertz, note.Length, note.Time == 0 ? run : null, note.Seed), note.Level);

    /// <summary>The last moments of the loop become those before its start, so that jumping back is not heard.</summary>
    private static void Join(double[] wave, MachineRun run)
    {
        int start = run.FirstSample, end = start + run.LoopSamples, fade = Wave.Rate / 100;
        for (int n = 1; n <= fade; n++)
        {
            double share = 1 - (double)n / (fade + 1);
            wave[end - n] += share * (wave[start - n] - wave[end - n]);
        }
    }

    /// <summary>Cuts what nobody hears and lets the rest end in silence.</summary>
    private static float[] Trim(float[] wave)
    {
        int end = Array.FindLastIndex(wave, x => Math.Abs(x) > 0.0006) + 1, fade = Math.Min(end, Wave.Rate / 50);
        for (int n = 0; n < fade; n++) wave[end - 1 - n] *= (float)n / fade;
        return wave[..end];
    }
}
