namespace Engine;

/// <summary>Where the game keeps its files. A run that was given no folder, as in tests, has an empty one that goes with it.</summary>
public static class Files
{
    private const int ExitSeconds = 5;

    private static readonly Lock Gate = new();
    private static string? _folder;
    private static FileStream? _claim;
    private static bool _isPassing;
    private static Task _lastWrite = Task.CompletedTask;

    /// <summary>The folder for what must last.</summary>
    public static string Persistent => Subfolder("files");

    /// <summary>The folder for what can be made anew.</summary>
    public static string Temporary => Subfolder("temporary");

    /// <summary>The folder of the run, in which the others lie.</summary>
    internal static string Folder
    {
        get
        {
            lock (Gate)
            {
                if (_folder != null) return _folder;
                _isPassing = true;
                return _folder = Directory.CreateTempSubdirectory("game-").FullName;
            }
        }
    }

    /// <summary>Replaces a file at once and as a whole: whatever happens, either the old or the new one is there.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string fresh = path + ".new";
        using (FileStream stream = new(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>Null if there is no such file. One that can't be read is set aside: it must not end the start, and someone may be able to mend it.</summary>
    /// <param name="read">Makes something of its bytes, or fails.</param>
    public static T? Read<T>(string path, Func<byte[], T?> read) where T : class
    {
        if (!File.Exists(path)) return null;
        try
        {
            return read(File.ReadAllBytes(path));
        }
        catch (Exception exception)
        {
            Log.Error($"{path} can't be read. {exception.Message}");
        }
        try
        {
            File.Move(path, path + ".unreadable", overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Exception(exception);
        }
        return null;
    }

    /// <summary>Does some writing on another thread, after what was given here before. The program does not end without it.</summary>
    public static Task WriteInBackground(Action write)
    {
        lock (Gate) return _lastWrite = Follow(_lastWrite, write);
    }

    private static async Task Follow(Task former, Action write)
    {
        await former.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        try
        {
            write();
        }
        catch (Exception exception)
        {
            // The caller may never ask.
            Log.Exception(exception);
            throw;
        }
    }

    /// <summary>
    /// Fails if the folder can't be written or another game has it open, before anyone has played for nothing: two games
    /// would save over each other.
    /// </summary>
    internal static void Open(string? folder)
    {
        if (folder != null)
        {
            string probe = Path.Combine(folder, "probe");
            try
            {
                Directory.CreateDirectory(folder);
                // However this program ends, the system lets go of it.
                _claim = new(Path.Combine(folder, "lock"), FileMode.Create, FileAccess.Write, FileShare.None);
                Write(probe, [1]);
                File.Delete(probe);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                ReleaseClaim();
                throw new IOException(
                    $"The game can't save its progress. Make sure that it is not open already, that you may write to the folder {folder} "
                    + $"and that its disk has room. ({exception.Message})", exception);
            }
        }
        _folder = folder;
    }

    internal static void Close()
    {
        bool isWritten = Task.WaitAny([_lastWrite], ExitSeconds * 1000) == 0;
        if (!isWritten) Log.Error($"Files were still being written after {ExitSeconds} s; they may be lost.");
        _lastWrite = Task.CompletedTask;
        if (_isPassing) DeletePassing();
        _isPassing = false;
        _folder = null;
        ReleaseClaim();
    }

    private static void ReleaseClaim()
    {
        _claim?.Dispose();
        _claim = null;
    }

    private static void DeletePassing()
    {
        try
        {
            Directory.Delete(_folder!, recursive: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A passing folder stays behind. {exception.Message}");
        }
    }

    private static string Subfolder(string name) => Directory.CreateDirectory(Path.Combine(Folder, name)).FullName;
}
