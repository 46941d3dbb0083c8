using Varrow.Idle;

/// <summary>Names a world, or says how to find it.</summary>
public sealed class WorldSelector
{
    public enum DynamicType
    {
        None = 0,
        CurrentWorld = 10,
        MainWorld = 20,
        ActiveEventWorld = 30,
        ForceWorldless = 999,
    }

    /// <summary>The selected world. The type counts only without it.</summary>
    public World? world;

    public DynamicType dynamicType;

    public bool IsWorldless => dynamicType == DynamicType.ForceWorldless;

    public bool IsCurrentWorld => dynamicType == DynamicType.CurrentWorld;

    /// <summary>The selected world; without one, the given world, or else the one that the player sees.</summary>
    public World? GetWorldFor(World? own) => IsWorldless ? null : GetWorld() ?? own ?? World.Shown;

    /// <summary>Null if there is none at the moment.</summary>
    public World? GetWorld()
    {
        if (IsWorldless) return null;
        return world ?? dynamicType switch
        {
            DynamicType.ActiveEventWorld => WorldGameEvent.Main?.world,
            DynamicType.MainWorld => World.Main,
            DynamicType.CurrentWorld => World.Shown,
            _ => null,
        };
    }
}
