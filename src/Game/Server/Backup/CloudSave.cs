using Varrow.Authentication;
using Varrow.Idle;
using Varrow.Server;

namespace Varrow;

/// <summary>Keeps the account's save files on the server, and brings them back.</summary>
public sealed class CloudSave(IReadOnlyList<BinaryDataStorage> storages)
{
    public const int MAXIMUM_STORAGE = BackupFormat.Places;

    public enum State
    {
        None = 0,
        Downloading = 1,
        Uploading = 2,
        Free = 3,
    }

    public enum Result
    {
        Failed,
        /// <summary>This account has nothing to keep on the server.</summary>
        Skipped,
        Done,
    }

    private readonly BinarySerializer _serializer = new();

    public event Action? OnStateChanged;

    /// <summary>Around the moment in which other files take the place of those that were played.</summary>
    public event Action? OnReloadBegin, OnReloadEnd;

    public State CurrentState { get; private set; } = State.Free;

    /// <summary>A backup has come and waits to be played.</summary>
    public bool HasUnappliedData { get; private set; }

    /// <summary>A file on this device is lost.</summary>
    public bool HasDamagedFile => storages.Any(static storage => storage.IsDamaged);

    public void Upload(Action<Result>? onCompleted)
    {
        if (!Begin(State.Uploading, "Upload", onCompleted)) return;
        Api.CloudUpload(Serialize(), GetMetaData(), Client.Auth.Token, response =>
        {
            SetState(State.Free);
            onCompleted?.Invoke(response.IsSuccess ? Result.Done : Result.Failed);
        });
    }

    /// <summary>A backup of what was saved last.</summary>
    public byte[] Serialize() => BackupFormat.Pack([.. storages.Select(storage => Write(storage.Data))]);

    /// <summary>Fetches the backup and lets the game go on with it.</summary>
    public void Download(Action<Result>? onCompleted)
    {
        if (!Begin(State.Downloading, "Download", onCompleted)) return;
        Api.CloudDownload(Client.Auth.Token, response =>
        {
            bool isReceived = response.IsDownloadSuccess && Receive(response.BackupData);
            if (isReceived) ApplyDownloadedData(needReload: true);
            SetState(State.Free);
            onCompleted?.Invoke(isReceived ? Result.Done : Result.Failed);
        });
    }

    /// <summary>Takes a backup, or the news that there is none. The files that are played stay until it is applied.</summary>
    /// <returns>False if it can't be read; then it counts for nothing.</returns>
    internal bool Receive(byte[]? backup)
    {
        HasUnappliedData = false;
        foreach (BinaryDataStorage storage in storages) storage.DownloadedData = null;
        if (backup == null) return true;
        try
        {
            List<byte[]> files = BackupFormat.Unpack(backup);
            PersistentData[] records = [.. files.Select(Read)];
            for (int i = 0; i < storages.Count; i++) storages[i].DownloadedData = i < records.Length ? records[i] : new();
            HasUnappliedData = true;
            return true;
        }
        catch (Exception exception)
        {
            Logger.Error<CloudSave>("{0}", exception);
            return false;
        }
    }

    /// <summary>Takes the save files of a folder as if they were a backup.</summary>
    internal void ReceiveFiles(string folder)
    {
        foreach (BinaryDataStorage storage in storages)
            storage.DownloadedData = new BinaryPersistentDataStorage(Path.Combine(folder, Path.GetFileName(storage.Path))).Data;
        HasUnappliedData = true;
    }

    /// <summary>When the player of the backup that waits was there last, in seconds since 1970.</summary>
    internal double GetLastActiveTime() => storages.Max(static storage => World.LastActiveTimeIn(storage.DownloadedData!));

    /// <summary>Replaces the save files by those of the backup, if one has come.</summary>
    public void ApplyDownloadedData(bool needReload)
    {
        if (needReload) OnReloadBegin?.Invoke();
        if (HasUnappliedData)
        {
            foreach (BinaryDataStorage storage in storages) storage.Data = storage.DownloadedData!;
            SaveAll();
        }
        HasUnappliedData = false;
        if (needReload) OnReloadEnd?.Invoke();
    }

    /// <summary>The account has changed, but what was played goes on.</summary>
    public void ReapplyCurrentData(bool needReload)
    {
        if (needReload) OnReloadBegin?.Invoke();
        SaveAll();
        if (needReload) OnReloadEnd?.Invoke();
    }

    /// <summary>Deletes the files on this device. The server keeps its own.</summary>
    public void DeleteFiles()
    {
        foreach (BinaryDataStorage storage in storages)
        {
            storage.Clear();
            storage.Delete();
        }
    }

    /// <summary>Writes all files or none, so that the files of two accounts never mix.</summary>
    private static void SaveAll() => BinaryDataStorageShared.SaveAll().GetAwaiter().GetResult();

    private bool Begin(State state, string task, Action<Result>? onCompleted)
    {
        IAuthService auth = Client.Auth;
        string? obstacle = !auth.IsAvailable ? "authentication is in progress!"
            : !auth.IsSignedIn ? "user is not signed in!"
            : auth.IsAnonymous ? "user is anonymous!"
            : storages.Count == 0 ? "data is NULL or EMPTY!"
            : null;
        if (obstacle != null)
        {
            Logger.Error<CloudSave>($"Cannot {task}, {obstacle}");
            onCompleted?.Invoke(Result.Skipped);
            return false;
        }
        if (CurrentState != State.Free)
        {
            Logger.Error<CloudSave>("Cannot {0}, state == {1}", task, CurrentState);
            onCompleted?.Invoke(Result.Failed);
            return false;
        }
        SetState(state);
        return true;
    }

    private void SetState(State state)
    {
        CurrentState = state;
        OnStateChanged?.Invoke();
    }

    /// <summary>Lets people find the right backup among several.</summary>
    private static Dictionary<string, object?> GetMetaData()
    {
        World? world = World.Main;
        return new()
        {
            ["diamond"] = world?.GetCurrency(Currency.Diamond) ?? 0,
            ["prestige_index"] = world?.PrestigeIndex ?? -1,
            ["gold"] = world?.GetCurrency(Currency.Gold) ?? 0,
            ["reputation"] = world?.GetCurrency(Currency.Reputation) ?? 0,
            ["bizpoint"] = world?.GetCurrency(Currency.BizPoint) ?? 0,
            ["time"] = GameplayStatics.CurrentTime,
        };
    }

    private byte[] Write(PersistentData record)
    {
        using MemoryStream stream = new();
        _serializer.Serialize(record, stream);
        return stream.ToArray();
    }

    private PersistentData Read(byte[] file) => _serializer.Deserialize(new MemoryStream(file)) as PersistentData
        ?? throw new InvalidDataException("The backup holds something else than save files.");
}
