using Engine;
using Varrow;

namespace Game;

/// <summary>Tells engine and library what the game brings, before any content file is read.</summary>
public static class GameParts
{
    /// <summary>Makes the game known to engine and library. Once is enough for the process.</summary>
    public static void Register()
    {
        Surroundings.Instance = new GameSurroundings();
        Binding.Maker = new BindingMaker();
    }
}
