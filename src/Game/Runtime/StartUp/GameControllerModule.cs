using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow.Idle;

namespace Brackwen;

/// <summary>Something that the game scene does around its contents, from the start to the end of the scene.</summary>
public abstract class GameControllerModule : SceneComponent
{
    private readonly Listening _listening = new();

    protected GameContentManager ContentManager { get; private set; } = null!;

    protected IDomain Domain { get; private set; } = null!;

    protected IServices Services { get; private set; } = null!;

    protected Universe Universe { get; private set; } = null!;

    public void Inject(GameContentManager contentManager, IDomain domain, IServices services, Universe universe) =>
        (ContentManager, Domain, Services, Universe) = (contentManager, domain, services, universe);

    /// <summary>Starts the module. The next one starts when it is finished.</summary>
    public async Task InitializeRoutine()
    {
        Logger.Log<GameControllerModule>("Initialize start: {0}", this);
        await DoInitializeRoutine();
        Logger.Log<GameControllerModule>("Initialize complete: {0}", this);
    }

    /// <summary>Ends the module, also when it has not started yet, or only in part.</summary>
    public void Terminate()
    {
        _listening.End();
        DoTerminate();
    }

    /// <summary>Listens until the module ends.</summary>
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, TCallback listener) where TCallback : Delegate => _listening.Begin(news, listener);

    protected abstract Task DoInitializeRoutine();

    protected abstract void DoTerminate();
}
