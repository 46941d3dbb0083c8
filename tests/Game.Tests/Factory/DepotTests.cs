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

    [Fact]
    public void Whoever_is_late_is_at_home_at_once()
    {
        using GameRun run = new();
        SceneObject[] things = [.. Scenes.Load("depot")!.Roots];
        run.Play(5);
        Assets.Load<OstrelExtra.Composition.VariableBoolCSO>("scenes/parts/in-yard/depot#is-late")!.SetCurrentValue(true);
        things.SelectMany(static thing => thing.GetAllInChildren<StockBench>(includeInactive: true)).Single().Bring();
        Transporter2VMView_Mover forklift = things.SelectMany(static thing => thing.GetAllInChildren<Transporter2VMView_Mover>()).First();
        HashSet<Transporter2VM.State> seen = [];
        float farthest = 0;
        for (int i = 0; i < 900; i++)
        {
            run.Frame(0.1);
            seen.Add(forklift.Data!.CurrentState);
            float way = Vector3.Distance(forklift.Transform.Position, forklift.Data.RestingNode.Transform.Position);
            if (forklift.Data.CurrentState == Transporter2VM.State.Resting) Assert.InRange(way, 0, 0.1f);
            farthest = Math.Max(farthest, way);
        }
        Assert.True(farthest > 10);
        Assert.DoesNotContain(Transporter2VM.State.MovingToRest, seen);
        Assert.Equal(Transporter2VM.State.Resting, forklift.Data!.CurrentState);
    }
}
