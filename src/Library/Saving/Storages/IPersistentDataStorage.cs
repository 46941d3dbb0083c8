namespace Varrow;

/// <summary>A record that lasts, by its keys.</summary>
public interface IPersistentDataStorage
{
    /// <summary>The target writes into the record itself, not under a key of its own.</summary>
    void Store(IDataPersistent target);
    void Load(IDataPersistent target);
    bool HasData(string key);
    void RemoveData(string key);
    PersistentData? GetData(string key);
    void SetData(string key, PersistentData record);
    void Clear();
    void Save();
}
