namespace Varrow;

/// <summary>
/// One record of a save file: values by name, further records among them. It holds flags, whole and decimal numbers,
/// texts, enumeration values, and arrays, lists and dictionaries of these.
/// </summary>
public class PersistentData : AbstractPersistentData<string, object?>
{
    /// <summary>What is stored under the key; if nothing is, a new one that is stored there.</summary>
    public T GetOrCreate<T>(string key) where T : class, new()
    {
        if (ContainsKey(key)) return Get<T>(key);
        T created = new();
        Set(key, created);
        return created;
    }

    /// <summary>What the record under the key held before stays, unless the target writes over it.</summary>
    public void Store(string key, IDataPersistent2 target) => target.SavePersistentData(GetOrCreate<PersistentData>(key));

    /// <summary>Does nothing if there is no record under the key.</summary>
    public void Load(string key, IDataPersistent2 target)
    {
        if (Get<PersistentData?>(key) is { } record) target.LoadPersistentData(record);
    }

    /// <param name="root">The target writes into this record itself, in place of the one under its key.</param>
    public void Store(IDataPersistent target, bool root = false) =>
        target.SavePersistentData(root ? this : GetOrCreate<PersistentData>(target.Key));

    /// <param name="root">The target reads this record itself.</param>
    public void Load(IDataPersistent target, bool root = false)
    {
        if (root) target.LoadPersistentData(this);
        else Load(target.Key, target);
    }

    /// <summary>Stores a record. Nothing stays of what the key held before.</summary>
    public void Store(string key, IDataPersistent target)
    {
        PersistentData record = new();
        target.SavePersistentData(record);
        Set(key, record);
    }

    /// <summary>Empties the record and all below it, but leaves the records themselves.</summary>
    public void ClearMaintainChildren()
    {
        foreach ((string key, object? value) in this.ToArray())
        {
            if (value is PersistentData child) child.ClearMaintainChildren();
            else Remove(key);
        }
    }
}
