using System.Text.Json;
using Brackwen.SplitTestV2Feature;

namespace Services;

/// <summary>Stands for the platform's service that divides players into groups: here all are in those that a file names.</summary>
internal sealed class LocalSplitTests(Moods moods) : ISplitTestKit
{
    private const string List = "split-tests.json";

    public Task<IReadOnlyDictionary<string, string>> Fetch() => moods.Answer("tests", static () =>
    {
        using Stream file = typeof(LocalSplitTests).Assembly.GetManifestResourceStream(List)!;
        return (IReadOnlyDictionary<string, string>)JsonSerializer.Deserialize<Dictionary<string, string>>(file)!;
    });
}
