using Engine;

namespace Brackwen;

/// <summary>Says, by being there, that the game is being played.</summary>
public sealed class GameplayService : GameService
{
    protected override Task DoInitializeAsync() => MainThread.Frames(1);

    protected override void DoTerminate() { }
}
