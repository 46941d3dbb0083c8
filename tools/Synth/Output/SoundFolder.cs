namespace Synth;

/// <summary>
/// The folder of finished sounds. A game that reads it meanwhile, or a second build that writes it, finds whole files only.
/// </summary>
internal sealed class SoundFolder
{
    private const string List = "sounds.txt";
    private readonly string _path;

    public SoundFolder(string path)
    {
        _path = path;
        Directory.CreateDirectory(path);
    }

    public void Write(Piece piece, float[][] sound) => Write(piece.Name + ".wav", Wave.Pack(sound));

    public float[][] Read(Piece piece) => Wave.Unpack(File.ReadAllBytes(Path.Combine(_path, piece.Name + ".wav")));

    /// <summary>Writes the list last: it tells the build that the folder is complete.</summary>
    public void Finish(IReadOnlyCollection<(Piece Piece, int Samples)> sounds)
    {
        var names = sounds.Select(s => s.Piece.Name + ".wav").ToHashSet();
        foreach (string file in Directory.GetFiles(_path, "*.wav"))
            if (!names.Contains(Path.GetFileName(file))) File.Delete(file);
        string text = string.Concat(sounds.Select(s => Describe(s.Piece, s.Samples) + "\n"));
        Write(List, System.Text.Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Start and end of the loop are fractions of the clip, with all digits, so that they lead to exact samples.</summary>
    private static string Describe(Piece piece, int samples)
    {
        PieceSettings settings = piece.Settings;
        double first = settings.Run?.FirstSample ?? 0, end = first + (settings.Run?.LoopSamples ?? samples);
        string line = FormattableString.Invariant(
            $"{piece.Name} seconds {(double)samples / Wave.Rate} start {first / samples} end {end / samples} mix {settings.Mix}");
        if (settings.Hush != 1) line += FormattableString.Invariant($" hush {settings.Hush}");
        return settings.Busy == "" ? line : $"{line} busy {settings.Busy}";
    }

    private void Write(string name, byte[] bytes)
    {
        string path = Path.Combine(_path, name), unfinished = $"{path}.{Environment.ProcessId}";
        File.WriteAllBytes(unfinished, bytes);
        File.Move(unfinished, path, overwrite: true);
    }
}
