using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Varrow;

/// <summary>
/// Keeps lists in save records, each under one key. What an older or damaged save holds there of another kind counts as
/// absent.
/// </summary>
public static class PersistentDataHelper
{
    /// <summary>Null if there is none.</summary>
    public static List<PersistentData>? ReadList(PersistentData record, string listKey) =>
        TryGet(record, listKey, out List<PersistentData>? list) ? list : null;

    public static void LoadList(PersistentData record, string listKey, Action<PersistentData> onData) =>
        ReadList(record, listKey)?.ForEach(onData);

    public static void LoadList(PersistentData record, string listKey, IEnumerable<IDataPersistent> objects) => LoadList2(record, listKey, objects);

    /// <summary>The first object gets the first record, and so on; those beyond the end stay as they are.</summary>
    public static void LoadList2(PersistentData record, string listKey, IEnumerable<IDataPersistent2> objects)
    {
        foreach ((IDataPersistent2 target, PersistentData data) in objects.Zip(ReadList(record, listKey) ?? []))
            target.LoadPersistentData(data);
    }

    public static void SaveList(PersistentData record, string listKey, IEnumerable<IDataPersistent> objects) => SaveList2(record, listKey, objects);

    public static void SaveList2(PersistentData record, string listKey, IEnumerable<IDataPersistent2> objects) =>
        record.Set(listKey, objects.Select(static target =>
        {
            PersistentData data = new();
            target.SavePersistentData(data);
            return data;
        }).ToList());

    /// <summary>Hands over each record with its key; an empty one for a value that is no record.</summary>
    public static void LoadIDedList(PersistentData record, string listKey, Action<string, PersistentData> onData)
    {
        if (!TryGet(record, listKey, out PersistentData? list)) return;
        foreach ((string key, object? value) in list) onData(key, value as PersistentData ?? new());
    }

    /// <summary>Each object gets the record under its own key; one without stays as it is.</summary>
    public static void LoadIDedList(PersistentData record, string listKey, IEnumerable<IDataPersistent> objects)
    {
        if (!TryGet(record, listKey, out PersistentData? list)) return;
        foreach (IDataPersistent target in objects)
            if (TryGet(list, target.Key, out PersistentData? data)) target.LoadPersistentData(data);
    }

    public static void SaveIDedList(PersistentData record, string listKey, IEnumerable<IDataPersistent> objects)
    {
        PersistentData list = new();
        foreach (IDataPersistent target in objects) list.Store(target);
        record.Set(listKey, list);
    }

    public static void SaveResourceList(PersistentData record, string listKey, IEnumerable<ResourceAmount>? amounts)
    {
        PersistentData list = new();
        foreach ((ResourceType resource, double amount) in amounts ?? [])
            list.Set(((int)resource).ToString(CultureInfo.InvariantCulture), amount);
        record.Set(listKey, list);
    }

    /// <returns>Whether there was a list.</returns>
    public static bool LoadResourceList(PersistentData record, string listKey, out List<ResourceAmount> amounts)
    {
        amounts = [];
        if (!TryGet(record, listKey, out PersistentData? list)) return false;
        foreach ((string key, object? value) in list)
            if (value is double or float or int && int.TryParse(key, CultureInfo.InvariantCulture, out int type))
                amounts.Add(new((ResourceType)type, PersistentData.To<double>(value)));
        return true;
    }

    internal static bool TryGet<T>(PersistentData record, string key, [NotNullWhen(true)] out T? value) where T : class
    {
        value = record.TryGetValue(key, out object? stored) ? stored as T : null;
        return value != null;
    }
}
