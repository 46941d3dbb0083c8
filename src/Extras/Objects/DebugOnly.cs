using Engine;

namespace OstrelExtra;

/// <summary>Marks what only developers shall see: in the game that players get, its object is gone at once.</summary>
public sealed class DebugOnly : SceneComponent
{
#if !DEBUG
    protected override void OnCreated() => Object.DestroyNow();
#endif
}
