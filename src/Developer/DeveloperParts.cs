using System.Reflection;
using Engine;
using Game;

namespace Developer;

/// <summary>Tells engine and library what there is for developers besides the game.</summary>
public static class DeveloperParts
{
    /// <inheritdoc cref="GameParts.Register"/>
    public static void Register()
    {
        GameParts.Register();
        Surroundings.Instance = new DeveloperSurroundings();
        TypeCatalog.Add(typeof(DeveloperParts).Assembly);
    }

    private sealed class DeveloperSurroundings : GameSurroundings
    {
        protected override Assembly[] Assemblies { get; } =
            [typeof(Surroundings).Assembly, typeof(DeveloperParts).Assembly, typeof(GameSurroundings).Assembly];
    }
}
