using Engine;

namespace Varrow;

/// <summary>A save file of the game: ask <see cref="BinaryDataStorageShared"/> for it, as others may use the same one.</summary>
public sealed class BinaryDataStorage(string path) : AbstractDataStorage(path, new BinarySerializer())
{
    /// <summary>What belongs to no single world.</summary>
    public static BinaryDataStorage Instance => BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("data.dat"));
}

/// <summary>One storage for a path, whoever asks: two would write over each other.</summary>
public static class BinaryDataStorageShared
{
    [RunState] private static readonly Dictionary<string, BinaryDataStorage> Storages = [];

    public static BinaryDataStorage Get(string path)
    {
        if (!Storages.TryGetValue(path, out BinaryDataStorage? storage)) Storages[path] = storage = new(path);
        return storage;
    }

    /// <summary>Saves all of them as one: what the player has paid in one file and got in another is never lost in between.</summary>
    public static Task SaveAll()
    {
        (string, Action<Stream>)[] files = [.. Storages.Values.Select(static storage => (storage.Path, storage.TakeSnapshot()))];
        return Files.WriteInBackground(() => SaveFile.Write(files));
    }
}

/// <summary>A save file with nothing in it but what is stored there.</summary>
public class BinaryPersistentDataStorage(string path) : PersistentDataStorage(path, new BinarySerializer());

public class BinaryDictionaryDataStorage<K, V>(string path) : DictionaryDataStorage<K, V>(path, new BinarySerializer()) where K : notnull;
