using Engine;

namespace Varrow;

/// <summary>A save file of the game: ask <see cref="BinaryDataStorageShared"/> for it, as others may use the same one.</summary>
public sealed class BinaryDataStorage(string path) : AbstractDataStorage(path, new BinarySerializer())
{
    private const string SaveKey = "__save__";

    /// <summary>The save that wrote the file, the same in all that it wrote; null in older ones.</summary>
    internal string? SaveId { get => Get<string?>(SaveKey); set => Set(SaveKey, value); }

    /// <summary>What belongs to no single world.</summary>
    public static BinaryDataStorage Instance => BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("data.dat"));

    /// <summary>Goes back to the save before the last one, if that is the one with this id.</summary>
    internal void ReturnTo(string saveId)
    {
        if (SaveId == saveId || ReadFormer() is not { } former || former.Get<string?>(SaveKey) != saveId) return;
        SetAside();
        SaveFile.Recover(Path);
        data = former;
    }
}

/// <summary>One storage for a path, whoever asks: two would write over each other.</summary>
public static class BinaryDataStorageShared
{
    [RunState] private static readonly Dictionary<string, BinaryDataStorage> Storages = [];

    public static BinaryDataStorage Get(string path)
    {
        if (Storages.TryGetValue(path, out BinaryDataStorage? storage)) return storage;
        Storages[path] = storage = new(path);
        // The last save of one is damaged, so all go back to the one before.
        if (Storages.Values.FirstOrDefault(static known => known.IsRecovered)?.SaveId is { } saveId)
            foreach (BinaryDataStorage known in Storages.Values) known.ReturnTo(saveId);
        return storage;
    }

    /// <summary>Turns all to the save before the last one, because the last one makes no sense. The files stay as they are.</summary>
    /// <returns>The storages that have a file.</returns>
    public static IReadOnlyList<BinaryDataStorage> TryReturn() => [.. Storages.Values.Where(static storage => storage.TryReturn())];

    /// <summary>Saves all of them as one: what the player has paid in one file and got in another is never lost in between.</summary>
    public static Task SaveAll()
    {
        string saveId = Guid.NewGuid().ToString("N");
        foreach (BinaryDataStorage storage in Storages.Values) storage.SaveId = saveId;
        (string, Action<Stream>)[] files = [.. Storages.Values.Select(static storage => (storage.Path, storage.TakeSnapshot()))];
        return Files.WriteInBackground(() => SaveFile.Write(files));
    }
}

/// <summary>A save file with nothing in it but what is stored there.</summary>
public class BinaryPersistentDataStorage(string path) : PersistentDataStorage(path, new BinarySerializer());
