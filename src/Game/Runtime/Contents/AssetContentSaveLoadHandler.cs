using Engine;
using GameFrameworkV1;
using Varrow;

namespace Brackwen;

/// <summary>
/// Keeps the contents of a group in its save file: each has a record under its global id, or none if it has nothing to
/// save. Files from before <see cref="MinVersionWithFlatSave"/> had other places, which are read once and then cleared.
/// </summary>
public sealed class AssetContentSaveLoadHandler
{
    /// <summary>In an old record: the class that wrote it.</summary>
    public const string MigratedContentTypeKey = "_oldContentType_";

    private const string LatestSaveGameVersionKeyPrefix = "LatestSave_GameVersion_", LatestSaveTimeKeyPrefix = "LatestSave_Time_";
    private const string MinVersionWithFlatSave = "1.12.0";

    /// <summary>Older versions only said when the player was last there, and when boosts last ran.</summary>
    private static readonly string[] RunningTimeKeys = ["lastActiveTime", "lastRunningTime"];

    // Records that no version reads any more.
    private static readonly string[] ObsoleteKeys =
        [".MissionManager", ".GamePassManager", ".PrestigeRewarded", ".WorldAssetManager", ".WorldShop", ".Compensations", ".Misc"];

    private readonly BinaryDataStorage _dataStorage;
    private readonly string _latestSaveGameVersionKey, _latestSaveTimeKey;
    private readonly IReadOnlyList<IContentSavePathMapping> _contentOldSavePathMappings;
    private readonly HashSet<string> _migratedKeys = [];
    private bool _loadWithOldMappings;

    /// <param name="saveVersionGroup">Under which name the file says what version wrote it.</param>
    public AssetContentSaveLoadHandler(BinaryDataStorage dataStorage, string saveVersionGroup,
        IReadOnlyList<IContentSavePathMapping> oldMappings)
    {
        _dataStorage = dataStorage;
        (_latestSaveGameVersionKey, _latestSaveTimeKey) = (LatestSaveGameVersionKeyPrefix + saveVersionGroup, LatestSaveTimeKeyPrefix + saveVersionGroup);
        _contentOldSavePathMappings = oldMappings;
        PrepareLoad();
    }

    /// <summary>When the file was written, in seconds since 1970, or 0.</summary>
    public double SavedTime => _dataStorage.HasData(_latestSaveTimeKey) ? _dataStorage.Get<double>(_latestSaveTimeKey) : LastRunningTime;

    private double LastRunningTime => _dataStorage.Data.Select(static entry => entry.Value).OfType<PersistentData>()
        .SelectMany(static record => RunningTimeKeys.Select(key => record.TryGetValue(key, out object? time) && time is double seconds ? seconds : 0))
        .DefaultIfEmpty().Max();

    public void PrepareLoad()
    {
        string? version = _dataStorage.Get<string?>(_latestSaveGameVersionKey);
        _loadWithOldMappings = string.IsNullOrWhiteSpace(version) || VersionComparer.IsLater(MinVersionWithFlatSave, version);
        Logger.Log<AssetContentSaveLoadHandler>("To load from {0}. Use old mapping: {1}", _dataStorage.Path, _loadWithOldMappings);
    }

    /// <summary>Hands the content what it saved; an empty record if that is nothing.</summary>
    public void Load(IAssetContent content)
    {
        if (content is not IAssetContentSaving { HasPersistentData: true } saving)
        {
            // Earlier versions may have saved something for it.
            _dataStorage.RemoveData(content.GlobalContentId);
            return;
        }
        if (_loadWithOldMappings && LoadOldRecords(content, saving)) return;
        saving.Load((_loadWithOldMappings ? null : _dataStorage.GetData(content.GlobalContentId)) ?? new());
    }

    /// <summary>What was taken over from old places goes; the file follows with the next save.</summary>
    public void FinalizeLoad()
    {
        if (!_loadWithOldMappings) return;
        foreach (string path in _migratedKeys.Concat(ObsoleteKeys)) OldSaveRecords.TryRemove(_dataStorage.Data, path);
        _migratedKeys.Clear();
    }

    /// <summary>Takes what the content has to save; the files of all groups are written together.</summary>
    public void Save(IAssetContent content)
    {
        if (content is not IAssetContentSaving saving) return;
        string id = content.GlobalContentId;
        if (string.IsNullOrEmpty(id))
        {
            Log.Error($"Null GlobalContentId: {content}", content);
            return;
        }
        PersistentData record = new();
        saving.Save(record);
        if (record.Count > 0) _dataStorage.SetData(id, record);
        else _dataStorage.RemoveData(id);
    }

    /// <summary>Says of what version the records are, and when they were written.</summary>
    public void FinalizeSave()
    {
        _dataStorage.Set(_latestSaveGameVersionKey, Settings.VersionName);
        _dataStorage.Set(_latestSaveTimeKey, GameplayStatics.CurrentTime);
    }

    /// <summary>A content gets each record that the mappings name for it, in their order.</summary>
    private bool LoadOldRecords(IAssetContent content, IAssetContentSaving saving)
    {
        List<string> paths = [];
        bool hasLoaded = false;
        foreach (IContentSavePathMapping mapping in _contentOldSavePathMappings)
        {
            mapping.PrepareMappings();
            foreach (MappingResult result in mapping.GetMapResults(content) ?? [])
            {
                if (paths.Contains(result.OldKeyPath)) continue;
                paths.Add(result.OldKeyPath);
                if (OldSaveRecords.Find(_dataStorage.Data, result.OldKeyPath) is not { } record) continue;
                record.Set(MigratedContentTypeKey, result.OldType);
                saving.Load(record);
                _migratedKeys.Add(result.OldKeyPath);
                hasLoaded = true;
            }
        }
        return hasLoaded;
    }
}
