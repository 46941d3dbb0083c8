using Engine;
using GameFrameworkV1;

/// <summary>The live events, and the one that runs.</summary>
[DeclaredOnly]
public sealed class GameEventManager : AssetContent
{
    public static GameEventManager? Instance => null;

    /// <summary>Null while none runs.</summary>
    public WorldGameEvent? MainEvent => null;
}
