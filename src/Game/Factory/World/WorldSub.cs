using Engine;

/// <summary>A part of what is seen of a world.</summary>
[DeclaredOnly]
public abstract class WorldSub : SceneComponent
{
    protected virtual void OnWorldInit() { }
    protected virtual void OnWorldInitCompleted() { }
}
