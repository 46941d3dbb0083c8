using Engine;

[DeclaredOnly]
public sealed class WorldCam : SceneComponent
{
    /// <summary>Where the player's ear is.</summary>
    public SceneObject? NormalAudio => null;

    /// <summary>Brings a place of the world into the middle.</summary>
    public void MoveTo(Vector3 position) { }
}
