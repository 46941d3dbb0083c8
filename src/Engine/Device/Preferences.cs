using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that stay on this device. A change is written at once, but nobody waits for the disk.</summary>
public static class Preferences
{
    private static readonly Lock Gate = new();
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };
    [RunState] private static SortedDictionary<string, string>? _values;
    [RunState] private static bool _willBeWritten;

    private static string Store => Path.Combine(Files.Folder, "preferences.json");

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(Find(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public static void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(Find(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public static void SetFloat(string key, float value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static string GetText(string key, string otherwise = "") => Find(key) ?? otherwise;

    /// <summary>Reads a record that was kept as a text in JSON. Null if there is none, or none that can be read.</summary>
    public static T? GetRecord<T>(string key) where T : class
    {
        if (Find(key) is not { } json) return null;
        try
        {
            return JsonSerializer.Deserialize<T>(json);
        }
        catch (JsonException exception)
        {
            Log.Error($"The preference \"{key}\" can't be read. {exception.Message}");
            return null;
        }
    }

    public static void SetText(string key, string value)
    {
        lock (Gate)
        {
            if (Values.TryGetValue(key, out string? former) && former == value) return;
            Values[key] = value;
            Save();
        }
    }

    public static bool Has(string key) => Find(key) != null;

    public static void Delete(string key)
    {
        lock (Gate)
            if (Values.Remove(key)) Save();
    }

    public static void DeleteAll()
    {
        lock (Gate)
        {
            Values.Clear();
            Save();
        }
    }

    private static SortedDictionary<string, string> Values => _values ??= new(
        Files.Read(Store, static bytes => JsonSerializer.Deserialize<Dictionary<string, string>>(bytes)) ?? [], StringComparer.Ordinal);

    private static string? Find(string key)
    {
        lock (Gate) return Values.GetValueOrDefault(key);
    }

    private static void Save()
    {
        if (_willBeWritten) return;
        _willBeWritten = true;
        (string store, SortedDictionary<string, string> values) = (Store, Values);
        Files.WriteInBackground(() => Write(store, values));
    }

    /// <summary>Writes the file with all that has changed by then.</summary>
    private static void Write(string store, SortedDictionary<string, string> values)
    {
        byte[] bytes;
        lock (Gate)
        {
            _willBeWritten = false;
            bytes = JsonSerializer.SerializeToUtf8Bytes(values, Readable);
        }
        Files.Write(store, bytes);
    }
}
