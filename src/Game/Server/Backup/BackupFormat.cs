using System.Buffers.Binary;
using System.IO.Compression;

namespace Varrow;

/// <summary>
/// All save files in one: where each begins, counted from the end of this table and -1 for none, then the files, all of it compressed.
/// </summary>
internal static class BackupFormat
{
    /// <summary>How many entries the table at the beginning has.</summary>
    public const int Places = 10;

    private const int TableSize = Places * sizeof(long);

    public static byte[] Pack(IReadOnlyList<byte[]> files)
    {
        byte[] table = new byte[TableSize];
        long start = 0;
        for (int i = 0; i < Places; i++)
        {
            BinaryPrimitives.WriteInt64LittleEndian(table.AsSpan(i * sizeof(long)), i < files.Count ? start : -1);
            if (i < files.Count) start += files[i].Length;
        }
        using MemoryStream packed = new();
        // The game waits for it: a third more bytes in a quarter of the time.
        using (GZipStream zip = new(packed, CompressionLevel.Fastest))
        {
            zip.Write(table);
            foreach (byte[] file in files) zip.Write(file);
        }
        return packed.ToArray();
    }

    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public static List<byte[]> Unpack(byte[] backup)
    {
        using GZipStream zip = new(new MemoryStream(backup), CompressionMode.Decompress);
        using MemoryStream unpacked = new();
        zip.CopyTo(unpacked);
        ReadOnlySpan<byte> bytes = unpacked.GetBuffer().AsSpan(0, (int)unpacked.Length);
        if (bytes.Length < TableSize) throw new InvalidDataException("The backup is shorter than its table.");
        ReadOnlySpan<byte> content = bytes[TableSize..];
        List<byte[]> files = [];
        for (int i = 0; i < Places && Place(bytes, i) is var start and >= 0; i++)
        {
            long end = i + 1 < Places && Place(bytes, i + 1) is var next and >= 0 ? next : content.Length;
            if (start > end || end > content.Length) throw new InvalidDataException("The backup's table leads out of it.");
            files.Add(content[(int)start..(int)end].ToArray());
        }
        return files;
    }

    private static long Place(ReadOnlySpan<byte> bytes, int index) =>
        BinaryPrimitives.ReadInt64LittleEndian(bytes[(index * sizeof(long))..]);
}
