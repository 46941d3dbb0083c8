using Brackwen;
using Engine;

namespace Varrow.Idle;

/// <summary>Lets a world live in a scene that only tries things out, with the player in it.</summary>
public sealed class WorldBench : SceneComponent
{
    [Needed] public GameContentManager contents = null!;
    [Needed] public GameServices services = null!;
    [Needed] public World world = null!;

    /// <summary>What the player has at first.</summary>
    public double gold, diamonds;

    /// <summary>The video tickets that the player has at the start.</summary>
    public int tickets;

    /// <summary>Keeps what the player does, without which nothing can be sold for real money.</summary>
    public bool saves;

    /// <summary>Comes a few frames later, when the world is there.</summary>
    public DesignerEvent? ready;

    public void AddGold(double amount) => world.AddGold(amount);

    /// <summary>The player goes to another world of the same contents, or back.</summary>
    public void GoTo(World target)
    {
        World.Shown?.Deactivate();
        target.Activate();
        GameplayVariables.Instance.SetActiveWorld(target);
    }

    /// <summary>Acts as if the player had been here for an hour, so that an offer may open by itself.</summary>
    public void LookRound() => PopupQueuer.Instance.BeginVisit(3600);

    /// <summary>Goes on as if the player closed the game and opened it again: all is saved and loaded, if only in memory.</summary>
    public void Sleep()
    {
        SaveLoadStatics.TriggerSaveStart(new(), isAsync: false);
        contents.Redata();
    }

    protected override void OnStarted() => Begin().Forget();

    protected override void OnEnabled() => this.Listen(GameplayStatics.OnWorldPrestigeRequested, Rise);

    protected override void OnDestroyed()
    {
        GameplayStatics.GameSceneActivated = false;
        contents.Terminate();
        services.Terminate();
    }

    /// <summary>Raises the factory level at once, without a change of scenes.</summary>
    private static void Rise(GameplayWorldPrestigeRequest request)
    {
        request.MarkStarted();
        request.TargetWorld.SetPrestigeIndex(request.PrestigeIndex);
        request.MarkCompleted();
        GameplayStatics.TriggerWorldPrestigeCompleted();
    }

    private async Task Begin()
    {
        TimeController.ServerPool = [new DeviceTimeServer()];
        TimeController.Instance.Synchronize();
        GameDomain domain = new();
        GameplayStatics.GameDomain = domain;
        await Task.WhenAll(services.InitializeAsync(), domain.InitializeAsync());
        // Some contents begin with the world that the player is in.
        GameplayVariables.Instance.SetActiveWorld(world);
        await contents.InitializeAsync(domain, services);
        domain.Refresh();
        world.SetCurrencyTemp(Currency.Gold, gold);
        world.SetCurrencyTemp(Currency.Diamond, diamonds);
        if (tickets > 0) world.Universe.AddTickets(tickets);
        GameplayVariables.Instance.SetUniverse(world.Universe);
        GameplayVariables.Instance.SetActiveWorld(world);
        world.Activate();
        GameplayStatics.GameSceneActivated = saves;
        GameplayStatics.StartupFinished = true;
        ready?.Invoke();
    }
}
