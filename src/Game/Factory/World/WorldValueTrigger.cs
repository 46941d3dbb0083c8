using Engine;

/// <summary>Facts about the world that the player sees.</summary>
[DeclaredOnly]
public sealed class WorldValueTrigger : AuthoredAsset
{
    public void Setup() { }
}
