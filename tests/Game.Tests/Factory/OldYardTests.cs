using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using Game.Tests.Library;
using OstrelExtra.Pathing;
using Varrow;

namespace Game.Tests.Factory;

/// <summary>The yard of the older kind, in its own scene.</summary>
public class OldYardTests
{
    [Fact]
    public void Logs_go_from_the_trees_to_the_shed_for_ten_minutes_and_each_has_one_holder()
    {
        using GameRun run = new();
        SceneObject[] things = [.. Scenes.Load("old-yard")!.Roots];
        VehicleMoveButton waker = things.SelectMany(static thing => thing.GetAllInChildren<VehicleMoveButton>()).Single();
        StackStorageData[] holders = [];
        IPackage2[] logs = [];
        int naps = 0;
        for (int second = 0; second < 600; second++)
        {
            run.Play(1);
            holders = [.. things.SelectMany(static thing => thing.GetAllInChildren<AStackStorage>()).Select(static storage => storage.Data)
                .OfType<StackStorageData>()];
            IPackage2[] before = logs;
            logs = [.. holders.SelectMany(static holder => holder.Packages)];
            Assert.Equal(logs.Length, logs.Distinct().Count());
            Assert.Empty(before.Except(logs));
            Assert.All(holders, static holder => Assert.True(holder.Volume <= holder.VolumeCapacity));
            if (!waker.button.Active || second % 20 != 0) continue;
            naps++;
            waker.Press();
        }
        Assert.Equal(8, holders.Length);
        Assert.InRange(naps, 3, 14);
        Assert.InRange(holders.Max(static holder => holder.Volume), 40, 200);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void Vehicles_leave_out_what_no_way_leads_to()
    {
        using GameRun run = new();
        AVehicleGroup trucks = OpenYard(run)[0];
        ANodeVehicle truck = trucks.Object.GetInChildren<ANodeVehicle>()!;
        Assert.NotNull(trucks.FindIdle(truck));
        foreach (OWNode node in trucks.ways.Nodes)
            foreach (OWNode next in node.Connections.ToArray()) node.Disconnect(next);
        Assert.Null(trucks.FindNextTarget(truck));
        Assert.True(trucks.FindIdle(truck) is not { } idle || idle.Get<OWNode>() == truck.mover.LastAt);

        foreach (OWNode node in trucks.ways.Nodes) node.Get<NodeTarget>()?.spawner = false;
        trucks.Setup(trucks.Data!);
        run.Play(1);
        Assert.Empty(trucks.Object.GetAllInChildren<ANodeVehicle>());
        Assert.Empty(Logged.Errors);
    }

    /// <summary>The shelf holds three boards, and is emptied now and then. There is no parking place.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whoever_waits_with_a_load_brings_it_as_soon_as_there_is_room(int count)
    {
        using Road yard = new("""
            <Object id="heap"><QuickStackStorage id="pile" pkgsParent="heap"/></Object>
            <Object id="shelf"><QuickStackStorage id="boards" pkgsParent="shelf"/></Object>
            <Object id="group"><OWNodeGroup id="ways"/><AVehicleGroup ways="ways"/>
              <Object id="a"><OWNode intraConnections="b"/><NodeTarget pops="pile" spawner="true"/></Object>
              <Object id="b" position="0 0 9"><OWNode intraConnections="c"/><NodeTarget pushes="boards"/></Object>
              <Object id="c" position="9 0 0"><OWNode intraConnections="a"/></Object></Object>
            """, """
            <Object id="forklift"><Forklift mover="drive" storage="load"/><NodeMover id="drive" moveSpeed="8" passThrough="true"/>
              <QuickStackStorage id="load" pkgsParent="fork"/><Object id="fork"/></Object>
            <AVehicleGroupData id="drivers" vehicleTemplate="forklift"/>
            """);
        StackStorageData heap = new() { capacity = 9 }, shelf = new() { capacity = 3 };
        Board[] boards = [.. Enumerable.Range(0, 9).Select(static _ => new Board())];
        foreach (Board board in boards) heap.Push(board);
        yard.Get<AStackStorage>("heap").Setup(heap);
        yard.Get<AStackStorage>("shelf").Setup(shelf);
        AVehicleGroupData drivers = Assets.Find<AVehicleGroupData>("drivers")!;
        for (int i = 0; i < count; i++) drivers.vehicleDatas.Add(new() { capacity = 2 });
        yard.Get<AVehicleGroup>("group").Setup(drivers);
        for (int i = 0; i < 3; i++)
        {
            yard.Wait(20);
            Assert.Equal(3, shelf.Volume);
            shelf.Clear();
        }
        Assert.All(boards, static board => Assert.True(board.IsDestroyed));
        Assert.Empty(Logged.Errors);
    }

    /// <summary>Truck drivers are as tired as before, those of forklifts fresh.</summary>
    [Fact]
    public void Energy_stays_when_the_yard_is_shown_again()
    {
        using GameRun run = new();
        foreach (AVehicleGroup group in OpenYard(run))
        {
            AVehicleGroupData data = group.Data!;
            float left = data.AwakeEnergy;
            Assert.InRange(left, 30, 45);
            group.Setup(data);
            Assert.Equal(left, data.AwakeEnergy);
            PersistentData saved = new();
            StateFields.Of(data).Save(data, saved);
            data.ResetAwakeEnergy();
            StateFields.Of(data).Load(data, saved);
            Assert.Equal(left, data.AwakeEnergy);
        }
    }

    /// <summary>Six pieces come each time. The heap stands in for the rack, and gives away what it has when that is there.</summary>
    [Fact]
    public void Piles_pass_wood_on_until_all_are_full()
    {
        using GameRun run = new();
        SceneObject[] things = [.. Scenes.Load("old-piles")!.Roots];
        run.Play(1);
        PileBench bench = things.SelectMany(static thing => thing.GetAllInChildren<PileBench>(includeInactive: true)).Single();
        int news = 0;
        bench.bridge.OnChanged += () => news++;
        // The first ones come by themselves.
        for (int i = 0; i < 5; i++)
        {
            run.Play(20);
            if (i < 4) bench.Bring();
        }
        float[] Count() => [.. new[] { "heap", "rack", "first", "second", "cart" }.Select(name => Find(name).NetCount)];
        AStackStorage Find(string name) => things.SelectMany(static thing => thing.GetAllInChildren<AStackStorage>(includeInactive: true)).Single(one => one.Object.Name == name);
        Assert.Equal([6, 0, 10, 10, 4], Count());
        Assert.InRange(news, 24, 60);
        DynamicHeightStorage columns = (DynamicHeightStorage)Find("first");
        IPackage2[] wood = [.. ((StackStorageData)columns.Data!).Packages];
        Assert.Equal(wood.Where(static (_, index) => index % 3 == 1).Sum(static one => one.Size.Y + 0.1f), columns.GetHeights()[1], 3f);

        bench.Build();
        run.Play(10);
        Assert.Equal([0, 6, 10, 10, 4], Count());
        Assert.False(things.SelectMany(static thing => thing.GetAllInChildren<InterimStorageAgent>()).Single().Enabled);
        Assert.Equal(6, bench.Count);
        Assert.Empty(things.SelectMany(static thing => thing.GetAllInChildren<InstantTransporter>()));
        Assert.Empty(Logged.Errors);
    }

    private static AVehicleGroup[] OpenYard(GameRun run)
    {
        SceneObject[] things = [.. Scenes.Load("old-yard")!.Roots];
        run.Play(20);
        return [.. things.SelectMany(static thing => thing.GetAllInChildren<AVehicleGroup>())];
    }
}
