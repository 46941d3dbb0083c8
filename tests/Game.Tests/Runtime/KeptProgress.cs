using System.Collections;
using System.Globalization;
using System.IO.Compression;
using Varrow;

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

    /// <summary>A line for each value of a record.</summary>
    /// <param name="digits">Of large and broken numbers, if sums may come about in another order.</param>
    public static IEnumerable<string> Describe(string name, object? value, int digits = 17) => value switch
    {
        PersistentData record => record.SelectMany(entry => Describe($"{name}/{entry.Key}", entry.Value, digits)),
        IDictionary entries => entries.Keys.Cast<object>().SelectMany(key => Describe($"{name}/{key}", entries[key], digits)),
        IEnumerable items and not string => items.Cast<object?>().SelectMany((item, i) => Describe($"{name}/{i}", item, digits)),
        double number => [$"{name} = {number.ToString($"g{digits}", CultureInfo.InvariantCulture)}"],
        _ => [FormattableString.Invariant($"{name} = {value}")],
    };
}
