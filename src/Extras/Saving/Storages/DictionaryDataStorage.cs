namespace Varrow;

/// <summary>A file that holds values of one kind by key.</summary>
public class DictionaryDataStorage<K, V>(string path, ISerializer serializer) : DataStorage<AbstractPersistentData<K, V>>(path, serializer)
    where K : notnull
{
    public bool ContainsKey(K key) => data.ContainsKey(key);

    public void Remove(K key) => data.Remove(key);

    public override void Clear() => data.Clear();
}
