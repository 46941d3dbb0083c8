/*
 * Ties loading and phases to the domain: it hands over the contents, then gives each group a
 * context with the shared universe and the group's own world.
 */
using GameFrameworkV1;
using Varrow.Idle;
using Phase = Brackwen.IGameDomainRuntimeContentPhase;

namespace Brackwen;

/// <summary>Runs the contents of the game, each in its world.</summary>
public sealed class GameContentManager : AbstractContentManager, IContentManager
{
    private IGameDomainControl _gameDomainControl = null!;

    protected override string Label => "Game";

    public Task InitializeAsync(IGameDomain domain, IServices services)
    {
        // The domain must be an IGameDomainControl too, or the cast throws.
        _gameDomainControl = (IGameDomainControl)domain;
        _gameDomainControl.SetAssetContentList(GetAllAssetContents());
        Universe universe = GetAllAssetContents().OfType<Universe>().FirstOrDefault()
            ?? throw new InvalidOperationException("Missing 1 Universe content");
        return Initialize(group => new GameContentFunctioningContext(domain, services, universe, group.world));
    }

    public override void Redata()
    {
        // Comes first, because GameDomain throws here in a phase before Begin or after
        // AfterRedata, and then the base reloads nothing.
        _gameDomainControl.PrepareForRedata();
        base.Redata();
    }

    protected override void OnLoaded()
    {
        foreach (World world in GetAllAssetContents().OfType<World>()) world.RaiseToMachines();
        _gameDomainControl.Refresh();
    }

    protected override void Advance(Phase phase) => _gameDomainControl.AdvanceRuntimePhase(phase);
}
