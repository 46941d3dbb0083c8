using System.Security.Cryptography;
using Engine;

namespace Varrow;

/// <summary>
/// The bytes of a save on disk. Whenever the program ends, the last or the next to last save is there as a whole. A hash
/// behind the data tells a damaged file; one without it, as others write them, is taken as it is.
/// </summary>
internal static class SaveFile
{
    private static readonly byte[] HashMark = "SHA-256:"u8.ToArray();

    public static string BackupPath(string path) => path + "-bak";

    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        string backup = BackupPath(path), fresh = path + "-tmp";
        using (FileStream stream = new(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Write(data);
            stream.Write(HashMark);
            stream.Write(SHA256.HashData(data));
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(path)) File.Move(path, backup, overwrite: true);
        File.Move(fresh, path);
        File.Delete(backup);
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
}
