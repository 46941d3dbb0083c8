using Engine;

/// <summary>Asks what may be done with the player's data.</summary>
[DeclaredOnly]
public sealed class ConsentsController : SceneComponent
{
    public static void Initialize(Action? onInitialized) { }
}
