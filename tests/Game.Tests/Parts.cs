using System.Runtime.CompilerServices;
using Developer;

namespace Game.Tests;

internal static class Parts
{
    /// <summary>Whichever test begins first: save files name types of the game.</summary>
    [ModuleInitializer]
    internal static void Register() => DeveloperParts.Register();
}
