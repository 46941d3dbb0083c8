using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using Varrow.Idle;

namespace Brackwen;

/// <summary>Opens the world that the player comes to, and leads from one to the next.</summary>
public sealed partial class GameControllerModule_World : GameControllerModule
{
    /// <summary>Templates of what stands in the scene for as long as it is open.</summary>
    public List<SceneObject> rootPrefabs = [];

    /// <summary>Templates of what shows the worlds. Made anew with every world and factory level.</summary>
    public List<View<Universe>> rootUniverseViews = [];

    /// <summary>Templates of the interface. Made anew with every world and factory level.</summary>
    public List<SceneObject> rootGameUIs = [];

    private readonly List<SceneObject> _spawnedRootGameObjects = [], _spawnedRootGameUIs = [];
    private readonly List<View<Universe>> _spawnedRootUniverseViews = [];
    private readonly CancellationTokenSource _end = new();

    protected override async Task DoInitializeRoutine()
    {
        foreach (CurrencyType_2025 currency in Currencies.InHeader) MainCurrencyHeaderGroup.RegisterNeeder(currency, this);
        await LoadAssets(Universe.MainWorld);
        _end.Token.ThrowIfCancellationRequested();

        InitiationTracker.Instance.StartStep(InitiationStep.SwitchGameScene_SpawnWorld);
        InitiationTracker.Instance.StartStep(InitiationStep.SwitchGameScene_SpawnUIs);
        foreach (SceneObject template in rootPrefabs) _spawnedRootGameObjects.Add(template.Clone());
        await SpawnGameplay();
        await SuppliesAreThere();
        InitiationTracker.Instance.CompleteStep(InitiationStep.SwitchGameScene_SpawnWorld, InitiationStepResult.Success);
        InitiationTracker.Instance.CompleteStep(InitiationStep.SwitchGameScene_SpawnUIs, InitiationStepResult.Success);

        Universe.Current?.Activate();
        Universe.StartHandlingPurchases();
        Listen(GameplayStatics.OnWorldSwitchRequested, OnWorldSwitchRequested);
        Listen(GameplayStatics.OnWorldPrestigeRequested, OnWorldPrestigeRequested);
        Listen(GameplayStatics.OnChangeProviderRequested, OnChangeProviderRequested);
        Welcome();
    }

    protected override void DoTerminate()
    {
        _end.Cancel();
        foreach (CurrencyType_2025 currency in Currencies.InHeader) MainCurrencyHeaderGroup.UnregisterNeeder(currency, this);
        DestroyAll(_spawnedRootGameUIs);
        ClearWorlds();
        DestroyAll(_spawnedRootGameObjects);
    }

    /// <summary>The worlds come piece by piece, and the interface in two frames of its own: something else is in front of them until all is there.</summary>
    private async Task SpawnGameplay()
    {
        if (TestEnvironmentStatics.IsTestEnvironment) return;
        foreach (View<Universe> template in rootUniverseViews)
        {
            View<Universe> view = template.Clone();
            _spawnedRootUniverseViews.Add(view);
            await Piecework.Do(() => view.Setup(Universe), _end.Token);
            await MainThread.NextFrame(_end.Token);
        }
        List<SceneObject> templates = Universe.Current?.VisualConfig?.mainScreen is { } own ? [own] : rootGameUIs;
        foreach (SceneObject template in templates)
        {
            SceneObject copy = template.CloneAsleep();
            await MainThread.NextFrame(_end.Token);
            _spawnedRootGameUIs.Add(copy);
            copy.MoveTo(Scenes.Active);
        }
        GameplayStatics.IsGameplayRootObjectsReady = true;
    }

    private void ClearWorlds()
    {
        foreach (View<Universe> view in _spawnedRootUniverseViews)
        {
            if (!view.Exists()) continue;
            view.TearDown();
            view.Object.Destroy();
        }
        _spawnedRootUniverseViews.Clear();
    }

    /// <summary>Tells those who wait for it that the player is where they wanted to be.</summary>
    private void Welcome()
    {
        ShowReachedPrestige();
        foreach (IGameStartUpReceiver receiver in Universe.GameDomain.GetAllAssetContents().OfType<IGameStartUpReceiver>())
            receiver.OnStartUpFinishOrChangeUserFinish();
    }

    private static void DestroyAll(List<SceneObject> objects)
    {
        foreach (SceneObject spawned in objects) spawned.OrNull()?.Destroy();
        objects.Clear();
    }
}
