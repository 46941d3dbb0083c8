using Engine;
using KZRA.Core.MVC;
using SmartSpawner;

namespace KZRA.Supports.Redirecting;

/// <summary>Offers a handler for as long as it has data.</summary>
public abstract class ARedirectHandlerView<T> : View<T> where T : class
{
    private readonly HandlerPlace _place = new();

    protected virtual bool IsRegisterConditionMet() => true;

    protected abstract IRedirectHandler? CreateHandler();

    protected override void OnSetup()
    {
        base.OnSetup();
        _place.Open(CreateHandler(), IsRegisterConditionMet());
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        _place.Close();
    }
}

/// <summary>Offers a handler for as long as a list has its items.</summary>
public abstract class ARedirectHandlerMono_SpawnerGeneralHandler : SceneComponent, ISpawnerGeneralHandler
{
    private readonly HandlerPlace _place = new();

    protected abstract IRedirectHandler CreateHandlerAfterSpawn();

    void ISpawnerGeneralHandler.AfterSpawn(ISmartSpawner spawner) => _place.Open(CreateHandlerAfterSpawn(), true);

    void ISpawnerGeneralHandler.BeforeDespawn(ISmartSpawner spawner) => _place.Close();

    protected override void OnDestroyed() => _place.Close();
}

public sealed class RedirectHandlerMono_MoveCamToForest : ARedirectHandlerMono_Basic
{
    public List<RedirectSupport_ForestCamMover> supports = [];

    protected override IRedirectHandler CreateHandler() => new RedirectHandler_MoveCamToForest(supports);
}
