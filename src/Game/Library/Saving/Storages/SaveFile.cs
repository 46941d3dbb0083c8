using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Varrow;

/// <summary>
/// The bytes of a save on disk. Whenever the program ends, the last or the next to last save is there as a whole, however many
/// files it has. A hash behind the data tells a damaged file; one without it, as others write them, is taken as it is.
/// </summary>
internal static class SaveFile
{
    /// <summary>While several files take their places, it names them.</summary>
    private const string PlanName = "saving";

    private static readonly byte[] HashMark = "SHA-256:"u8.ToArray();

    public static string BackupPath(string path) => path + "-bak";

    /// <summary>Replaces files of one folder.</summary>
    public static void Write(params IReadOnlyList<(string Path, byte[] Data)> files)
    {
        Finish(files[0].Path);
        foreach ((string path, byte[] data) in files) WriteFresh(FreshPath(path), data);
        string? plan = files.Count > 1 ? PlanPath(files[0].Path) : null;
        // From here on the new state holds, whatever happens.
        if (plan != null)
            Files.Write(plan, Encoding.UTF8.GetBytes(string.Join('\n', files.Select(static file => Path.GetFileName(file.Path)))));
        foreach ((string path, _) in files) Replace(path);
        if (plan != null) File.Delete(plan);
    }

    /// <summary>Puts the files in place that a sudden end or an error has left on their way there.</summary>
    public static void Finish(string path)
    {
        string plan = PlanPath(path);
        if (!File.Exists(plan)) return;
        foreach (string name in File.ReadAllLines(plan))
            if (Path.Combine(Path.GetDirectoryName(path)!, name) is var place && File.Exists(FreshPath(place))) Replace(place);
        File.Delete(plan);
    }

    /// <summary>Fails if the file is not as it was written.</summary>
    public static byte[] Read(string path)
    {
        byte[] bytes = File.ReadAllBytes(path);
        int length = bytes.Length - HashMark.Length - SHA256.HashSizeInBytes;
        if (length < 0 || !bytes.AsSpan(length, HashMark.Length).SequenceEqual(HashMark)) return bytes;
        if (!SHA256.HashData(bytes.AsSpan(0, length)).AsSpan().SequenceEqual(bytes.AsSpan(length + HashMark.Length)))
            throw new InvalidDataException("The file is damaged.");
        return bytes[..length];
    }

    /// <summary>Puts the former save in place if there is no other. False if there is none either.</summary>
    public static bool Recover(string path)
    {
        string backup = BackupPath(path);
        if (!File.Exists(backup)) return false;
        Log.Error($"[DataStorage] Recover {path} from {backup}");
        File.Move(backup, path);
        return true;
    }

    /// <summary>Keeps a file that can't be read: someone may be able to mend it.</summary>
    public static void SetAside(string path)
    {
        string place = path + "-damaged";
        for (int i = 2; File.Exists(place); i++) place = $"{path}-damaged-{i}";
        File.Move(path, place);
    }

    private static string FreshPath(string path) => path + "-tmp";

    private static string PlanPath(string path) => Path.Combine(Path.GetDirectoryName(path)!, PlanName);

    private static void WriteFresh(string path, byte[] data)
    {
        using FileStream stream = new(path, FileMode.Create, FileAccess.Write, FileShare.None);
        stream.Write(data);
        stream.Write(HashMark);
        stream.Write(SHA256.HashData(data));
        stream.Flush(flushToDisk: true);
    }

    private static void Replace(string path)
    {
        string backup = BackupPath(path);
        if (File.Exists(path)) File.Move(path, backup, overwrite: true);
        File.Move(FreshPath(path), path);
        File.Delete(backup);
    }
}
