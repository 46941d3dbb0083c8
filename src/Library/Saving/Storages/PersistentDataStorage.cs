using Engine;

namespace Varrow;

/// <summary>A save file that holds one record.</summary>
public class PersistentDataStorage(string path, ISerializer serializer)
    : DataStorage<PersistentData>(path, serializer), IPersistentDataStorage
{
    public void Store(IDataPersistent target) => data.Store(target, root: true);

    public void Load(IDataPersistent target) => data.Load(target, root: true);

    public void Store(string key, IDataPersistent2 target) => data.Store(key, target);

    public void Load(string key, IDataPersistent2 target) => data.Load(key, target);

    /// <summary>In place of a value that makes no sense, that of the save before the last one holds; or the default, if that makes none either.</summary>
    public T Get<T>(string key, T defaultValue = default!)
    {
        for (PersistentData? record = data; record != null; record = record == data ? ReadFormer() : null)
        {
            try
            {
                T value = record.Get(key, defaultValue);
                if (record != data) data.Set(key, value);
                return value;
            }
            catch (Exception exception)
            {
                Log.Error($"[DataStorage] {key} in {Path}: {exception.Message}");
            }
        }
        data.Remove(key);
        return defaultValue;
    }

    public void Set(string key, object? value) => data.Set(key, value);

    public bool HasData(string key) => data.ContainsKey(key);

    public void RemoveData(string key) => data.Remove(key);

    public PersistentData? GetData(string key) => data.Get<PersistentData?>(key);

    public void SetData(string key, PersistentData record) => data.Set(key, record);

    public override void Clear() => data.Clear();
}
