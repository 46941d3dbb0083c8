using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using Engine;
using Varrow.Idle;

namespace Game.Tests.Factory;

/// <summary>Storages that move and share their room, in a scene of their own.</summary>
public class DepotTests
{
    [Fact]
    public void Forklifts_follow_a_lorry_and_bring_its_wood_to_where_it_belongs()
    {
        using GameRun run = new();
        SceneObject[] things = [.. Scenes.Load("depot")!.Roots];
        StockBench lorry = things.SelectMany(static thing => thing.GetAllInChildren<StockBench>(includeInactive: true)).Single();
        Transport2Node stop = things.SelectMany(static thing => thing.GetAllInChildren<Transport2Node>(includeInactive: true))
            .Single(static node => node.pops.Count > 0);
        run.Play(5);
        lorry.Bring();
        lorry.Move();
        run.Play(90);
        Assert.InRange(Vector3.Distance(stop.Transform.Position, lorry.Transform.Position), 4, 8);
        Assert.Empty(lorry.stock.Storage!.Packages);
        Assert.Equal(["peeled_log", "peeled_log", "peeled_log"], GoodsIn("shed"));
        Assert.Equal(["log", "log", "log"], GoodsIn("lawn"));
        // No machine makes logs.
        things.SelectMany(static thing => thing.GetAllInChildren<WorldBench>()).Single().Sleep();
        Assert.Equal(["peeled_log", "peeled_log", "peeled_log"], GoodsIn("lawn"));
        Assert.Empty(Logged.Errors);

        static IEnumerable<string> GoodsIn(string shelf) =>
            Assets.Load<Storage2>("scenes/parts/in-yard/depot#" + shelf)!.Packages.Select(static package => package.PackageMappingAccessKey);
    }
}
