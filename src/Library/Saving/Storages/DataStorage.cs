using Engine;

namespace Varrow;

/// <summary>One object and the file in which it lasts. The file is read at once and written when asked.</summary>
public class DataStorage<T> where T : class, new()
{
    protected readonly ISerializer serializer;
    protected T data;

    public DataStorage(string path, ISerializer serializer)
    {
        (Path, this.serializer) = (path, serializer);
        T? read = Load();
        IsCorrupted = read == null;
        data = read ?? new T();
    }

    public string Path { get; }

    /// <summary>The file was missing or could not be read, so the data began anew.</summary>
    public bool IsCorrupted { get; }

    /// <summary>There was a file, but nothing that could be read; and nothing was saved since, at this start or an earlier one.</summary>
    public bool IsDamaged => SaveFile.IsDamaged(Path);

    /// <summary>The last save was missing or could not be read, so this is an earlier one.</summary>
    public bool IsRecovered { get; private set; }

    public T Data { get => data; set => data = value; }

    /// <summary>What came from the cloud and waits to take the place of <see cref="Data"/>.</summary>
    public T? DownloadedData { get; set; }

    /// <summary>Saves at once: the data is on disk when the call returns.</summary>
    public virtual void Save()
    {
        try
        {
            Write().GetAwaiter().GetResult();
        }
        catch (Exception exception)
        {
            Log.Error($"[DataStorage] Saving {Path} error {exception.Message} {exception.StackTrace}");
            throw;
        }
    }

    public void Save(T? data)
    {
        this.data = data ?? throw new ArgumentNullException(nameof(data), $"Cannot save NULL to {Path}");
        Save();
    }

    /// <summary>Saves the data as it is now; the writing is left to the background.</summary>
    public async Task SaveAsync()
    {
        try
        {
            await Write();
        }
        catch (Exception exception)
        {
            Log.Error($"[DataStorage] Async Saving {Path} error {exception.Message} {exception.StackTrace}");
            throw;
        }
    }

    /// <summary>Saves a copy elsewhere.</summary>
    public void Save(ISerializer serializer, string path)
    {
        Logger.Log(GetType().ToString(), $"{Path} => {path}");
        new DataStorage<T>(path, serializer).Save(data);
    }

    /// <summary>Turns to the save before the last one, because the last one makes no sense. The files stay as they are.</summary>
    /// <returns>False if there is none that can be read.</returns>
    public bool TryReturn()
    {
        if (ReadFormer() is not { } former) return false;
        data = former;
        return true;
    }

    /// <summary>Keeps the file where no save writes over it.</summary>
    public void SetAside() => SaveFile.SetAside(Path);

    /// <summary>Deletes the file; the data stays in memory.</summary>
    public void Delete() => Files.WriteInBackground(() => SaveFile.Delete(Path)).GetAwaiter().GetResult();

    public virtual void Clear() { }

    /// <summary>Writes the data as it is now, whenever and on whatever thread that is asked.</summary>
    internal Action<Stream> TakeSnapshot()
    {
        object snapshot = SaveSnapshot.Of(data)!;
        if (snapshot != data) return stream => serializer.Serialize(snapshot, stream);
        // Of a class with a serializer of its own.
        MemoryStream written = new();
        serializer.Serialize(data, written);
        return written.WriteTo;
    }

    /// <summary>Null if there is none that can be read.</summary>
    protected T? ReadFormer() => SaveFile.FormerPath(Path) is var former && File.Exists(former) ? ReadFile(former) : null;

    private Task Write()
    {
        Action<Stream> fill = TakeSnapshot();
        return Files.WriteInBackground(() => SaveFile.Write((Path, fill)));
    }

    private T? Load()
    {
        // Another storage may still be writing there.
        Files.WriteInBackground(() => SaveFile.Finish(Path)).GetAwaiter().GetResult();
        if (Read() is { } read) return read;
        // An earlier one can be damaged too.
        while (SaveFile.Recover(Path))
        {
            if (Read() is not { } earlier) continue;
            IsRecovered = true;
            return earlier;
        }
        return null;
    }

    /// <summary>A file that tells nothing is set aside: the next save would write over it.</summary>
    private T? Read()
    {
        if (!File.Exists(Path)) return null;
        if (ReadFile(Path) is { } read) return read;
        SetAside();
        return null;
    }

    private T? ReadFile(string place)
    {
        try
        {
            using MemoryStream stream = new(SaveFile.Read(Path, place));
            return serializer.Deserialize(stream) as T;
        }
        catch (Exception exception)
        {
            Log.Error($"[DataStorage] Exception deserialize {place} as {typeof(T).Name}: {exception.Message} {exception.StackTrace}");
            return null;
        }
    }
}
