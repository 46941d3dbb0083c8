using Engine;

/// <summary>The figure of someone who works in the factory.</summary>
[DeclaredOnly]
public sealed class WorkerAvatar : SceneComponent
{
    /// <summary>Goes over into the movement of that name.</summary>
    public void AnimateToState(string stateName) { }
}
