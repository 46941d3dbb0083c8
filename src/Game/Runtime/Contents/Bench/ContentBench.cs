using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Lets contents live in a scene that only tries them out.</summary>
public sealed class ContentBench : SceneComponent
{
    [Needed] public GameContentManager? manager;

    /// <summary>Comes a few frames later, when all contents have begun.</summary>
    public DesignerEvent? ready;

    protected override void OnStarted() => Begin().Forget();

    protected override void OnDestroyed() => manager!.Terminate();

    private async Task Begin()
    {
        GameDomain domain = new();
        await domain.InitializeAsync();
        await manager!.InitializeAsync(domain, new GameServices());
        domain.Refresh();
        ready?.Invoke();
    }
}
