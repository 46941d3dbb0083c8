using Varrow;

/// <summary>
/// Things that have ids of their own, and their records. What the game doesn't know, or no longer, stays in the file and out of sight: it comes back with
/// its kind.
/// </summary>
/// <param name="load">Null for what the game doesn't know.</param>
public sealed class IdedStorage<T>(string listKey, Func<string, PersistentData, T?> load) where T : class, IDataPersistent
{
    private const string CounterKey = "Counter";
    private const int RandomIdLength = 6;

    private readonly Dictionary<string, T> _things = [];
    private readonly PersistentData _unknown = [];

    /// <summary>How many ids have been given out.</summary>
    private int _counter;

    public IReadOnlyDictionary<string, T> Things => _things;

    public string GenerateNextID()
    {
        string id;
        do id = Utils.NewGuid(RandomIdLength) + _counter;
        while (_things.ContainsKey(id) || _unknown.ContainsKey(id));
        _counter++;
        return id;
    }

    public T? Get(string id) => _things.GetValueOrDefault(id);

    /// <summary>Whether there is a record for the id that the game can't read.</summary>
    public bool IsUnknown(string id) => _unknown.ContainsKey(id);

    public T Add(T thing) => _things[thing.Key] = thing;

    public void Remove(string id)
    {
        _things.Remove(id);
        _unknown.Remove(id);
    }

    public void Clear()
    {
        _things.Clear();
        _unknown.Clear();
        _counter = 0;
    }

    public void Save(PersistentData data)
    {
        PersistentDataHelper.SaveIDedList(data, listKey, _things.Values);
        PersistentData saved = data.Get<PersistentData>(listKey);
        foreach ((string id, object? record) in _unknown) saved.Set(id, record);
        data.Set(CounterKey, _counter);
    }

    public void Load(PersistentData data)
    {
        _counter = data.Get<int>(CounterKey);
        PersistentDataHelper.LoadIDedList(data, listKey, (id, record) =>
        {
            if (load(id, record) is { } thing) Add(thing);
            else _unknown.Set(id, record);
        });
    }
}
