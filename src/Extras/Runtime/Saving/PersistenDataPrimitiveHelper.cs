using Varrow;

/// <summary>Keeps values by name in save records.</summary>
public static class PersistenDataPrimitiveHelper
{
    public static void SaveDictStr<T>(PersistentData record, string key, IReadOnlyDictionary<string, T> dictionary)
    {
        PersistentData saved = new();
        foreach ((string name, T value) in dictionary) saved.Set(name, value);
        record.Set(key, saved);
    }

    /// <summary>Writes over what has the same name and leaves the rest. A value of another kind becomes 0, false or null.</summary>
    public static void LoadAppendDictStr<T>(PersistentData record, string key, IDictionary<string, T?> dictionary)
    {
        if (!PersistentDataHelper.TryGet(record, key, out PersistentData? saved)) return;
        foreach ((string name, object? value) in saved) dictionary[name] = value is T known ? known : default;
    }
}
