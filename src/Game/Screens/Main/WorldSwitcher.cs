using Engine;
using Varrow.Idle;

/// <summary>Takes the player to another world. A button calls it.</summary>
public sealed class WorldSwitcher : SceneComponent
{
    public enum Type { Next = 0, Index = 1, WorldObject = 2 }

    public Type type;

    /// <summary>Among all worlds; the main one is 0.</summary>
    public int index;

    public World? world;

    private World? Target => GameplayVariables.Instance is var variables && variables.GetUniverse()?.Worlds is { } worlds
        ? type switch
        {
            Type.Next => worlds.SkipWhile(other => other != variables.GetActiveWorld()).Skip(1).FirstOrDefault() ?? worlds[0],
            Type.Index => worlds[index],
            Type.WorldObject => world,
            _ => null,
        }
        : null;

    public void Switch()
    {
        if (GameplayStatics.IsSwitchingWorld) return;
        if (Target is { } target && target != World.Shown) GameplayStatics.RequestWorldSwitch(target, null);
        if (index == 0) InterstitialBroadcastData.Tell(InterstitialAdTriggerTypes.SwitchToMainFromLTE);
    }
}
