using Engine;

namespace Brackwen;

/// <summary>Starts and ends all that lives in the game scene.</summary>
[DeclaredOnly]
public sealed class GameController : SceneComponent;
