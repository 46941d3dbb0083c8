using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace Services;

/// <summary>What a server remembers, as a file. It begins anew if there is none that can be read.</summary>
internal sealed class KeptFile<T> where T : class, new()
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, RespectRequiredConstructorParameters = true };

    private readonly string _path;
    private byte[] _written = [];

    public KeptFile(string folder, string name)
    {
        _path = Path.Combine(folder, name);
        Content = Files.Read(_path, Read) ?? new();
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

    private static T? Read(byte[] bytes)
    {
        JsonNode? content = JsonNode.Parse(bytes);
        RemoveNulls(content);
        return content.Deserialize<T>(Readable);
    }

    /// <summary>What others have written as null counts as missing.</summary>
    private static void RemoveNulls(JsonNode? node)
    {
        if (node is JsonArray items)
        {
            items.RemoveAll(static item => item == null);
            foreach (JsonNode? item in items) RemoveNulls(item);
        }
        if (node is not JsonObject fields) return;
        foreach ((string name, JsonNode? value) in fields.ToArray())
        {
            if (value == null) fields.Remove(name);
            else RemoveNulls(value);
        }
    }
}
