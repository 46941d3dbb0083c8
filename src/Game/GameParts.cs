using Engine;
using Varrow;

namespace Game;

/// <summary>Tells the engine what the game brings, before any content file is read.</summary>
public static class GameParts
{
    /// <summary>Once is enough for the process.</summary>
    public static void Register()
    {
        TypeCatalog.Add(typeof(GameParts).Assembly);
        Binding.Maker = new BindingMaker();
    }
}
