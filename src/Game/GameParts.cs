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
        TypeCatalog.Add(typeof(Surroundings).Assembly);
        TypeCatalog.Add(typeof(GameParts).Assembly);
        Binding.Maker = new BindingMaker();
    }
}
