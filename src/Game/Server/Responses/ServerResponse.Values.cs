/*
 * Reads single values out of the nested dictionaries in _data by a path with slashes. TryFind
 * walks the path; GetString turns what it finds into culture-invariant text. The numeric getters
 * and GetBool parse that text, so a number sent as a string reads like a plain one.
 */
using System.Globalization;

namespace Varrow.Server;

// Values by their path, such as "r/gift/id".
public partial class ServerResponse
{
    public bool Contains(string path) => TryFind(path, out _);

    public string GetString(string path, string defaultValue = "") =>
        TryFind(path, out object? value) && value != null ? Convert.ToString(value, CultureInfo.InvariantCulture)! : defaultValue;

    public int GetInt(string path, int defaultValue = 0) => GetNumber(path, defaultValue, "int");

    public long GetLong(string path, long defaultValue = 0) => GetNumber(path, defaultValue, "long");

    public float GetFloat(string path, float defaultValue = 0) => GetNumber(path, defaultValue, "float");

    public double GetDouble(string path, double defaultValue = 0) => GetNumber(path, defaultValue, "double");

    /// <summary>
    /// Text such as "1" counts as false, and so does a missing value unless the default is true.
    /// </summary>
    public bool GetBool(string path, bool defaultValue = false) =>
        GetString(path, defaultValue ? "true" : "") is "true" or "True" or "Yes" or "yes";

    /// <summary>Empty if there is none.</summary>
    public List<object?> GetList(string path) => TryFind(path, out object? value) && value is List<object?> list ? list : [];

    /// <summary>
    /// The default serves only a missing path: a value that is no dictionary gives null.
    /// </summary>
    public Dictionary<string, object?>? GetDictionary(string path, Dictionary<string, object?>? defaultValue = null) =>
        TryFind(path, out object? value) ? value as Dictionary<string, object?> : defaultValue;

    private T GetNumber<T>(string path, T defaultValue, string kind) where T : struct, ISpanParsable<T>
    {
        string text = GetString(path);
        if (T.TryParse(text, CultureInfo.InvariantCulture, out T number)) return number;
        // A value that never came is no fault: whoever asks for it has a default.
        if (text != "") Logger.ServerLogError<ServerResponse>($"{path} -> {text} as {kind}");
        return defaultValue;
    }

    private bool TryFind(string path, out object? value)
    {
        value = _data;
        // For "r/gift/id" it opens "r", then "gift", and ends with what "id" holds. A key whose
        // value is null still counts as found.
        foreach (Range step in path.AsSpan().Split('/'))
            if (value is not Dictionary<string, object?> fields || !fields.TryGetValue(path[step], out value)) return false;
        return true;
    }
}
