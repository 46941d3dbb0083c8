using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace PowerUp_2024;

/// <summary>While one power-up plays, another waits. What the other could have played while the game was closed is taken from it.</summary>
public sealed class PowerUpPauseEachOther : ComposedSO, IAssetContentWithLifecycleDependency
{
    [Needed] public PowerUpPlayerCSO masterPowerUpPlayer = null!;
    [Needed] public PowerUpPauseRequestHandler pauseRequestHandler = null!;

    /// <summary>The two boosts have caught up on the time away before they are joined.</summary>
    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() =>
        [masterPowerUpPlayer, pauseRequestHandler.Player];

    protected override void DoResume()
    {
        base.DoResume();
        Listen(masterPowerUpPlayer.IsPlayingCSO, OnMasterPlayerChanged);
        // That the other waits is saved; for whom, is not.
        OnMasterPlayerChanged();
    }

    private void OnMasterPlayerChanged()
    {
        if (masterPowerUpPlayer.IsPlaying)
        {
            pauseRequestHandler.TryPause(ID);
        }
        else if (pauseRequestHandler.Player.Paused)
        {
            // A master that waits itself has time left, and has not ended.
            if (masterPowerUpPlayer.EndedAt is > 0 and double end && masterPowerUpPlayer.GetCurrentUnit() == null)
                pauseRequestHandler.Player.SubtractRemainingTimes(GameplayStatics.CurrentTime - end);
            pauseRequestHandler.TryResume(ID);
        }
    }
}

/// <summary>A power-up waits until everyone who asked for it lets it go.</summary>
public sealed class PowerUpPauseRequestHandler : ComposedSO
{
    [Needed] public PowerUpPlayerCSO player = null!;

    [Reset] private readonly HashSet<string> _requestIDs = [];

    public PowerUpPlayerCSO Player => player;

    public void TryPause(string id)
    {
        if (_requestIDs.Count == 0) player.Pause();
        _requestIDs.Add(id);
    }

    public void TryResume(string id)
    {
        _requestIDs.Remove(id);
        if (_requestIDs.Count == 0) player.Resume();
    }
}
