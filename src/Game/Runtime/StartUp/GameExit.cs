using Engine;

/// <summary>Lets a button close the program where there is nothing to play.</summary>
public sealed class GameExit : SceneComponent
{
    public void Leave() => GameRun.Current?.Quit();
}
