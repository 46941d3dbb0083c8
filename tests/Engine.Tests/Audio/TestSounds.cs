using Engine;

/// <summary>Sounds whose samples tell where they are, and a mixer to hear them without a device.</summary>
public sealed class TestSounds
{
    private readonly string _folder = TestFolder.New();
    private int _count;

    public SoundMixer Mixer { get; } = new();

    /// <summary>A recording in one channel; its loop is the whole if it has none.</summary>
    public SoundRecording Record(int length, Func<int, float> sample, int loopStart = 0, int? loopEnd = null) =>
        Save([[.. Enumerable.Range(0, length).Select(sample)]], loopStart, loopEnd ?? length);

    public SoundRecording RecordStereo(int length, Func<int, float> left, Func<int, float> right) =>
        Save([[.. Enumerable.Range(0, length).Select(left)], [.. Enumerable.Range(0, length).Select(right)]], 0, length);

    /// <summary>The next samples, left and right in turns.</summary>
    public float[] Hear(double seconds)
    {
        float[] buffer = new float[2 * (int)Math.Round(seconds * SoundRecording.Rate)];
        // Devices ask for parts that fit nothing.
        for (int at = 0; at < buffer.Length; at += 882) Mixer.Fill(buffer.AsSpan(at, Math.Min(882, buffer.Length - at)));
        return buffer;
    }

    private SoundRecording Save(float[][] channels, int loopStart, int loopEnd)
    {
        string path = Path.Combine(_folder, $"{_count++}.wav");
        File.WriteAllBytes(path, Synth.Wave.Pack(channels));
        SoundRecording recording = new(path, channels[0].Length, loopStart, loopEnd);
        recording.Load().Wait();
        return recording;
    }
}
