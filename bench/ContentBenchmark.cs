using Brackwen;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace Bench;

/// <summary>Measures the steps of as many contents as the whole game has.</summary>
internal static class ContentBenchmark
{
    private const int Groups = 600;

    public static void Run()
    {
        Game.GameParts.Register();
        using GameRun run = new();
        // Each group has a condition that watches a later one, and values of its own.
        List<IAssetContent> contents = [];
        List<ConditionGroupCSO> conditions = [.. Enumerable.Range(0, Groups).Select(_ => new ConditionGroupCSO())];
        for (int i = 0; i < Groups; i++)
        {
            conditions[i].entries = [new() { boolValue = i + 1 < Groups ? conditions[i + 1] : null }];
            contents.Add(conditions[i]);
            for (int j = 0; j < 4; j++) contents.Add(new VariableBoolCSO());
        }
        Measure.Repeat("3,000 contents put in order", limit: 20, warmUp: 5, count: 50,
            () => AssetContentSortUtils.SortByLifecycleDependency([.. contents]));
    }
}
