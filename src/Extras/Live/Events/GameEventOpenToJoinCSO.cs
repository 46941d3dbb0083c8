using Engine;
using OstrelExtra.Composition;

/// <summary>A live event runs, and the player does not take part.</summary>
public sealed class GameEventOpenToJoinCSO : AGameStateCSO
{
    [Needed] public WorldGameEvent gameEvent = null!;

    protected override bool Calculate() => gameEvent.LiveData is { CanUserJoin: true, HasJoined: false, HasEnded: false };

    protected override void Follow() => Listen(gameEvent.OnLiveDataChanged, Refresh);
}
