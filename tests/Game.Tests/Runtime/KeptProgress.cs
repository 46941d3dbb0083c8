using System.IO.Compression;

namespace Game.Tests.Runtime;

/// <summary>What somebody had played who began on 1 May 2030.</summary>
internal static class KeptProgress
{
    /// <param name="until">When it was put aside, such as <c>day7</c> or <c>minute48</c>.</param>
    /// <param name="folder">Where the game will look for it; a new one if left out.</param>
    public static string Open(string until, string? folder = null)
    {
        folder ??= TestFolder.New();
        ZipFile.ExtractToDirectory(Path.Combine(AppContext.BaseDirectory, $"Runtime/Progress/{until}.zip"), folder);
        return folder;
    }
}
