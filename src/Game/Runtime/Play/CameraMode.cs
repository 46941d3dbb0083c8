/// <summary>The place from which the player looks.</summary>
public enum CameraMode
{
    World = 0,
    FirstPerson = 1,
    Village = 2,
    Minigame = 20,
}
