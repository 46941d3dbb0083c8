using System.Text.Json;
using Engine;

namespace Services;

/// <summary>What a server remembers, as a file. It begins anew if there is none that can be read.</summary>
internal sealed class KeptFile<T> where T : class, new()
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    private readonly string _path;
    private byte[] _written = [];

    public KeptFile(string folder, string name)
    {
        _path = Path.Combine(folder, name);
        Content = Files.Read(_path, static bytes => JsonSerializer.Deserialize<T>(bytes)) ?? new();
    }

    public T Content { get; }

    /// <summary>It lasts when the call returns. Without a change the disk is left in peace.</summary>
    public void Save()
    {
        byte[] bytes = JsonSerializer.SerializeToUtf8Bytes(Content, Readable);
        if (bytes.AsSpan().SequenceEqual(_written)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        Files.Write(_path, bytes);
        _written = bytes;
    }
}
