/*
 * Looks a key up in two lists, numbers first and then texts, and returns a boxed double or a
 * string. Keys follows the same order and repeats a key that occurs more than once.
 */
using Engine;

namespace Varrow;

/// <summary>A table of numbers and texts by name.</summary>
public sealed class CommonKeyedValues : AuthoredAsset, IKeyedValueProvider
{
    public List<DoubleValue> doubleValues = [];
    public List<StringValue> stringValues = [];

    public string[] Keys => [.. doubleValues.Select(static entry => entry.key), .. stringValues.Select(static entry => entry.key)];

    /// <summary>The number, if a text has the same key.</summary>
    public object Get(string key)
    {
        // Of several entries with the same key, the first in the list wins.
        if (doubleValues.Find(entry => entry.key == key) is { } number) return number.value;
        // A text entry whose value is null throws just like a missing key.
        return stringValues.Find(entry => entry.key == key)?.value ?? throw new ArgumentException($"Key {key} not found");
    }

    public sealed class DoubleValue
    {
        public string key = "";
        public double value;
    }

    public sealed class IntValue
    {
        public string key = "";
        public int value;
    }

    public sealed class StringValue
    {
        public string key = "";
        public string value = "";
    }
}
