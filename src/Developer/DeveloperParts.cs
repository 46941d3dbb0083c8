using Extras;
using Game;

namespace Developer;

/// <summary>Tells engine and library what there is for developers besides the game.</summary>
public static class DeveloperParts
{
    /// <inheritdoc cref="GameParts.Register"/>
    public static void Register()
    {
        GameParts.Register();
        ExtraParts.Register();
        Surroundings.Instance.Add(typeof(DeveloperParts).Assembly);
    }
}
