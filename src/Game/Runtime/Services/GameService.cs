using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Something that all contents of the game scene use while it is open.</summary>
public abstract class GameService : AuthoredAsset, IService
{
    /// <summary>Services that must run before this one starts.</summary>
    public List<GameService> dependencies = [];

    private readonly TaskCompletionSource _initialized = new();

    public async Task InitializeAsync()
    {
        try
        {
            if (dependencies.Count > 0)
            {
                Logger.Log<GameService>("Initializing {0}. Waiting for dependencies ({1})...", this, dependencies.Count);
                await Task.WhenAll(dependencies.Select(service => service._initialized.Task));
            }
            Logger.Log<GameService>("Initializing {0}. Starting...", this);
            await DoInitializeAsync();
            Logger.Log<GameService>("Initializing {0}. Finished", this);
            _initialized.SetResult();
        }
        catch (Exception exception)
        {
            // Whoever waits for this service would wait for ever.
            _initialized.SetException(exception);
            throw;
        }
    }

    public void Terminate() => DoTerminate();

    protected abstract Task DoInitializeAsync();

    protected abstract void DoTerminate();
}
