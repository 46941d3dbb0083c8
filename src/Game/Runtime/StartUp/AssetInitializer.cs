using Engine;
using KZRA.Supports.AssetSupply;
using OstrelExtra;
using Qxv.AssetManager;
using Varrow;
using Varrow.Idle;

/// <summary>Gets the assets ready that the game begins with, behind the loading display.</summary>
public sealed class AssetInitializer : SingletonMono<AssetInitializer>, IDataProvider
{
    private static readonly string[] Filters = ["default", "progress"];

    /// <summary>The loading display.</summary>
    public SceneObject? root;

    /// <summary>Offers to close the game when something is not ready in time.</summary>
    public SceneObject? restartPrompt;

    /// <summary>The seconds after which <see cref="restartPrompt"/> is shown.</summary>
    public float timeLimit = 30;

    /// <summary>The world that the game begins in.</summary>
    public WorldAssetManager? preloadWorld;

    /// <summary>Tags of what else is loaded from the library.</summary>
    [Tag] public List<string> defaultAssetGroups = [];

    public event Action<IDataProvider, int, object?>? DataChanged;

    /// <summary>0 to 1.</summary>
    public float Progress { get; private set; }

    IReadOnlyList<string> IDataProvider.BindingFilters => Filters;

    /// <param name="onComplete">Called once, when everything is ready.</param>
    public void InitAssets(Action? onComplete) => Prepare(onComplete).Forget();

    public void OnRestartAccepted() => GameRun.Current?.Quit();

    private async Task Prepare(Action? onComplete)
    {
        root.OrNull()?.Active = true;
        Task loading = LoadDefaultAssets();
        await Task.WhenAny(loading, MainThread.RealSeconds(timeLimit));
        if (!loading.IsCompletedSuccessfully)
        {
            Logger.Error<AssetInitializer>("The assets were not ready within {0} seconds", timeLimit);
            restartPrompt.OrNull()?.Active = true;
        }
        // What is only slow still gets there, with or without an answer.
        await loading;
        restartPrompt.OrNull()?.Active = false;
        root.OrNull()?.Active = false;
        onComplete?.Invoke();
    }

    private async Task LoadDefaultAssets()
    {
        List<Task> steps = [AssetSupplyProjectSettings.Instance.System.Prepare()];
        if (preloadWorld != null) steps.Add(CallbackTask.Start(preloadWorld.LoadMain));
        steps.Add(CallbackTask.Start(done => WorldAssetManager.LoadMultiple(defaultAssetGroups, done)));
        while (!steps.TrueForAll(step => step.IsCompleted))
        {
            Progress = (float)steps.Count(step => step.IsCompleted) / steps.Count;
            DataChanged?.Invoke(this, this.GetFilters("progress"), this);
            await MainThread.NextFrame();
        }
        await Task.WhenAll(steps);
    }
}
