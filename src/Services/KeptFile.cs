using System.Text.Json;
using Engine;

namespace Services;

/// <summary>What a server remembers, as a file. It begins anew if there is none that can be read.</summary>
internal sealed class KeptFile<T> where T : new()
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    private readonly string _path;
    private byte[] _written = [];

    public KeptFile(string folder, string name)
    {
        _path = Path.Combine(folder, name);
        Content = Read() ?? new();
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

    private T? Read()
    {
        try
        {
            if (File.Exists(_path)) return JsonSerializer.Deserialize<T>(File.ReadAllBytes(_path));
        }
        catch (JsonException exception)
        {
            Log.Warning($"{_path} can't be read, so the server begins anew. {exception.Message}");
        }
        return default;
    }
}
