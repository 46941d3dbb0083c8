using Engine;
using GameFrameworkV1;

/// <summary>Which runs of an event the player has completed.</summary>
[DeclaredOnly]
public sealed class GameEventHistoryCSO : AssetContent
{
    public WorldGameEvent? gameEvent;

    public int GetFullyCompletedEventCount() => 0;
}
