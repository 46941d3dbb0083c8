using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Upgradable_v2;

// Things that gain levels, each of which is an object of its own with a value and a price. Indexes count from 0, levels that
// players see from 1.

public interface IUpgradable
{
    /// <summary>The player has bought a level.</summary>
    CallbackList<IUpgradable> OnUpgraded { get; set; }

    /// <summary>Buys the next level, if the player can pay.</summary>
    void Upgrade();
}

public interface IUpgradable<out TLevel> : IUpgradable, IDataPersistent where TLevel : IUpgradableLevel
{
    /// <summary>Raised when the level changes or its object is made anew.</summary>
    event Action<IUpgradable<TLevel>> OnCurrentLevelChanged;

    /// <summary>The current one, if that is the last.</summary>
    TLevel? NextLevel { get; }

    TLevel? CurrentLevel { get; }
    TLevel? FinalLevel { get; }
    bool IsMaxLevel { get; }
    IUpgradableLevelProvider<TLevel>? LevelProvider { get; }
    void SetCurrentLevel(int levelIndex);
}

public interface IUpgradableLevel : IDisposable
{
    int LevelIndex { get; }
    bool CanUpgradeToThisLevel { get; }

    /// <summary>Whether the player has paid.</summary>
    bool CheckAndSpendUpgradeCosts();
}

public interface IUpgradableLevel_WithValue : IUpgradableLevel
{
    INumber Value { get; }
}

public interface IUpgradableLevelProvider<out TLevel> where TLevel : IUpgradableLevel
{
    int MaxLevelIndex { get; }
    int StartLevelIndex { get; }

    /// <summary>A new one, which belongs to whoever asked.</summary>
    TLevel ProvideLevelObject(int levelIndex);
}

/// <summary>
/// Its owner initialises it when it wakes up, loads it, and sets it up when all data is there.
/// </summary>
public sealed class Upgradable<TLevel> : IUpgradable<TLevel> where TLevel : class, IUpgradableLevel
{
    private const string LevelKey = "CurrentLevelIndex";

    private string _saveKey = "";
    private int _currentLevelIndex;
    private CallbackList<IUpgradable<TLevel>>? _onCurrentLevelChanged;

    public CallbackList<IUpgradable> OnUpgraded { get; set; } = new();

    public event Action<IUpgradable<TLevel>>? OnCurrentLevelChanged
    {
        add => _onCurrentLevelChanged += value;
        remove => _onCurrentLevelChanged -= value;
    }

    public TLevel? NextLevel { get; private set; }

    public TLevel? CurrentLevel { get; private set; }

    public TLevel? FinalLevel { get; private set; }

    public IUpgradableLevelProvider<TLevel>? LevelProvider { get; private set; }

    public bool IsMaxLevel => _currentLevelIndex >= MaxLevelIndex;

    string IDataPersistent.Key => _saveKey;

    private int MaxLevelIndex => LevelProvider?.MaxLevelIndex ?? 0;

    public void Initialize(string saveKey, IUpgradableLevelProvider<TLevel> levelProvider)
    {
        (_saveKey, LevelProvider) = (saveKey, levelProvider);
        if (levelProvider.MaxLevelIndex < levelProvider.StartLevelIndex)
        {
            Logger.Error(GetType().Name, "Upgradable: invalid level range {0}", this);
            return;
        }
        _currentLevelIndex = levelProvider.StartLevelIndex;
        RemakeLevels();
        FinalLevel = levelProvider.ProvideLevelObject(MaxLevelIndex);
    }

    public void Setup() => RemakeLevels();

    public void Cleanup()
    {
        DisposeLevels();
        FinalLevel?.Dispose();
        CurrentLevel = NextLevel = FinalLevel = null;
    }

    public void Upgrade()
    {
        if (IsMaxLevel || NextLevel?.CheckAndSpendUpgradeCosts() != true) return;
        _currentLevelIndex++;
        CurrentLevel?.Dispose();
        ShowLevel(NextLevel);
        OnUpgraded.Invoke(this);
    }

    public void SetCurrentLevel(int levelIndex)
    {
        if (levelIndex < 0 || levelIndex > MaxLevelIndex)
        {
            Logger.Error(GetType().Name, "SetCurrentLevel: Invalid level index {0} for {1}", levelIndex, this);
            return;
        }
        _currentLevelIndex = levelIndex;
        RemakeLevels();
    }

    public void SavePersistentData(PersistentData data) => data.Set(LevelKey, _currentLevelIndex);

    public void LoadPersistentData(PersistentData data)
    {
        int startIndex = LevelProvider?.StartLevelIndex ?? 0;
        int index = data.Get(LevelKey, startIndex);
        _currentLevelIndex = index < 0 ? startIndex : Math.Min(index, MaxLevelIndex);
    }

    private void RemakeLevels()
    {
        if (LevelProvider == null) return;
        DisposeLevels();
        ShowLevel(LevelProvider.ProvideLevelObject(_currentLevelIndex));
    }

    private void ShowLevel(TLevel level)
    {
        CurrentLevel = level;
        NextLevel = IsMaxLevel ? level : LevelProvider!.ProvideLevelObject(_currentLevelIndex + 1);
        _onCurrentLevelChanged?.Invoke(this);
    }

    private void DisposeLevels()
    {
        if (NextLevel != CurrentLevel) NextLevel?.Dispose();
        CurrentLevel?.Dispose();
    }
}
