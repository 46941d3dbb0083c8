using Engine;
using OstrelExtra;

namespace Brackwen;

/// <summary>
/// Decides when the game saves: hardly ever while someone asks for it, since they may have paid already and got nothing yet, but in the
/// next update. Important reasons are enough for that. Others add to a score, which also grows by itself until it is high enough: what the
/// player does is on disk soon, and much at once is saved once.
/// </summary>
public sealed partial class SaveLoadService : GameService, ISaveLoadService, IUpdatee
{
    private const float ScorePerSecond = 10;

    /// <summary>How urgent each reason is; the first entry of a reason counts.</summary>
    public List<SaveRequestConfig> saveRequestConfigs = [];

    /// <summary>The configuration for sources without an entry.</summary>
    public SaveRequestConfig defaultConfig = new();

    /// <summary>The game saves when the score reaches this.</summary>
    public double saveScoreThreshold = 20;

    private double _saveRequestScore;

    private static bool IsRefused => !GameplayStatics.GameSceneActivated || GameplayStatics.IsSavingBlocked;

    public void RequestSave(SaveRequestSource source)
    {
        if (IsRefused) return;
        SaveRequestConfig config = saveRequestConfigs.Find(config => config.source == source) ?? defaultConfig;
        if (config.important) Logger.Log<SaveLoadService>("Important save requested: {0}. Forcing save.", source);
        else if (!AddScore(source, config.saveScore)) return;
        _uploadCloudsavePending |= config.cloudsave;
        _uploadProgressPending |= config.postProgress;
        // When the program is left or something was paid, there may be no next update.
        if (source is SaveRequestSource.Video or SaveRequestSource.IAP or SaveRequestSource.Forced or SaveRequestSource.Manual) SaveNow();
        else _isDue = true;
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (IsRefused) return;
        // The score grows even while a slow disk saves: what happened since then waits no longer than anything else.
        if (_saveRequestScore > 0) _saveRequestScore += dt * ScorePerSecond;
        if (_secondsToRetry > 0 && (_secondsToRetry -= dt) <= 0) _isDue = true;
        if (!_saving && (_isDue || _saveRequestScore >= saveScoreThreshold)) Save(isAsync: true).Forget();
    }

    protected override Task DoInitializeAsync()
    {
        _currentSaveLoadToken = new();
        // The first save takes longer than a frame, so it comes behind the loading screen.
        _saveRequestScore = saveScoreThreshold;
        Updater.Register(this);
        SaveLoadStatics.OnSaveRequested += RequestSave;
        return MainThread.Frames(1);
    }

    protected override void DoTerminate()
    {
        Updater.Unregister(this);
        SaveLoadStatics.OnSaveRequested -= RequestSave;
        _currentSaveLoadToken = null;
    }

    /// <returns>Whether it is time to save.</returns>
    private bool AddScore(SaveRequestSource source, float score)
    {
        _saveRequestScore += score;
        bool isEnough = _saveRequestScore >= saveScoreThreshold;
        Logger.Log<SaveLoadService>("Save requested: {0}. Current save score: {1}/{2}. Should Save {3}",
            source, _saveRequestScore, saveScoreThreshold, isEnough);
        return isEnough;
    }
}
