using Brackwen.PackageFeature;
using Engine;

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
        Assert.InRange(naps, 3, 9);
        Assert.InRange(holders.Max(static holder => holder.Volume), 40, 200);
        Assert.Empty(Logged.Errors);
    }
}
