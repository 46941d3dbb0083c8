using System.Text.Json;
using Engine;

namespace Services;

/// <summary>What a server remembers, as a file.</summary>
internal static class KeptFile
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    /// <summary>A new one if there is none that can be read.</summary>
    public static T Read<T>(string path) where T : new()
    {
        try
        {
            if (File.Exists(path)) return JsonSerializer.Deserialize<T>(File.ReadAllBytes(path)) ?? new();
        }
        catch (JsonException exception)
        {
            Log.Warning($"{path} can't be read, so the server begins anew. {exception.Message}");
        }
        return new();
    }

    public static void Write<T>(string path, T content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Files.Write(path, JsonSerializer.SerializeToUtf8Bytes(content, Readable));
    }
}
