using Engine;
using OstrelExtra;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using Varrow;

/// <summary>Settings by name: numbers, texts, colours, pictures. Features derive from it and read theirs.</summary>
public class ValueDictionaryCSO : ComposedSO
{
    /// <summary>Answer for keys that are missing here; the last one first.</summary>
    public List<ValueDictionaryCSO> fallbacks = [];
    public List<Entry> entries = [];

    private bool _isSearched;

    /// <summary>Values are not converted: a number is always a <see cref="double"/>.</summary>
    public T? GetValue<T>(string key, T? defaultValue = default) => TryGet(key, out T? value) ? value : defaultValue;

    public double GetNumber(string key) => GetValue<double>(key);

    /// <summary>Reads a text, or the key of a translation.</summary>
    public string? GetString(string key) => GetValue<string>(key);

    public Vector2 GetVector2(string key) => GetValue<Vector2>(key);

    public Vector3 GetVector3(string key) => GetValue<Vector3>(key);

    public Color GetColor(string key) => GetValue<Color>(key);

    public EngineObject? GetObject(string key) => GetValue<EngineObject>(key);

    public T? GetObjectComponent<T>(string key) where T : class => ObjectUtils.GetGameObject(GetObject(key))?.Get<T>();

    public AssetSelector? GetAsset(string key) => GetValue<AssetSelector>(key);

    private bool TryGet<T>(string key, out T? value)
    {
        value = default;
        // Dictionaries that fall back on each other.
        if (_isSearched) return false;
        if (entries.FindLast(entry => entry.key == key)?.AValue is { } found)
        {
            if (found is T fitting)
            {
                value = fitting;
                return true;
            }
            Logger.Error<ValueDictionaryCSO>(this, "Key {0} in {1} is not of type {2}. Got {3} ({4})", key, this, typeof(T), found,
                found.GetType());
        }
        _isSearched = true;
        bool isFound = false;
        for (int i = fallbacks.Count - 1; i >= 0 && !isFound; i--) isFound = fallbacks[i].TryGet(key, out value);
        _isSearched = false;
        return isFound;
    }

    public abstract class Entry
    {
        public string key = "";

        public abstract object? AValue { get; }
    }

    public abstract class Entry<T> : Entry
    {
        public T? value;

        public override object? AValue => value;
    }

    public sealed class DoubleEntry : Entry<double>;

    public sealed class StringEntry : Entry<string>;

    public sealed class LocaleKeyEntry : Entry
    {
        [LocaleKey] public string localeKey = "";

        public override object AValue => localeKey;
    }

    public sealed class Vector2Entry : Entry<Vector2>;

    public sealed class Vector3Entry : Entry<Vector3>;

    public sealed class ColorEntry : Entry<Color>;

    public sealed class ObjectEntry : Entry<EngineObject>;

    public sealed class AssetEntry : Entry<AssetSelector>;
}
