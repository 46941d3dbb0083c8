/*
 * Gathers the scene's four services and starts and ends them together. InitializeAsync lists them
 * and starts each without waiting for the one before; a service with dependencies waits for those
 * itself. Terminate ends them in list order and empties the list, but the start flag stays set.
 */
using Brackwen.Updating;
using Engine;
using GameFrameworkV1;

namespace Brackwen;

public interface IGameServices : IServices
{
    IBroadcastService BroadcastService { get; }
    IUpdateService UpdateService { get; }
    GameplayService GameplayService { get; }
    ISaveLoadService SaveLoadService { get; }
}

/// <summary>The services of the game scene. They start side by side, once.</summary>
public sealed class GameServices : AuthoredAsset, IGameServices
{
    [Needed] public GameplayService gameplayService = null!;
    [Needed] public BroadcastService broadcastService = null!;
    [Needed] public UpdateService updateService = null!;
    [Needed] public SaveLoadService saveLoadService = null!;

    private readonly List<IService> _services = [];
    private bool _initializeTriggered;

    public IBroadcastService BroadcastService => broadcastService;

    public IUpdateService UpdateService => updateService;

    public GameplayService GameplayService => gameplayService;

    public ISaveLoadService SaveLoadService => saveLoadService;

    public async Task InitializeAsync()
    {
        if (_initializeTriggered) throw new InvalidOperationException("The services can start only once.");
        // Set before the first await, so a second call throws even while the first still runs.
        _initializeTriggered = true;
        _services.AddRange([gameplayService, broadcastService, updateService, saveLoadService]);
        Logger.Log<GameServices>("Initializing {0} services parallel", _services.Count);
        // A dependency must itself be started, and none may wait in a circle, or this never
        // completes.
        await Task.WhenAll(_services.Select(service => service.InitializeAsync()));
        Logger.Log<GameServices>("Initializing {0} services completed", _services.Count);
    }

    public void Terminate()
    {
        foreach (IService service in _services) service.Terminate();
        // Calling Terminate again then ends nothing twice.
        _services.Clear();
    }
}

/// <summary>The launcher's contents need none yet.</summary>
public sealed class LauncherServices : AuthoredAsset, IServices;
