using Engine;
using OstrelExtra.Pathing;

namespace Game.Tests.Library;

public class TrafficTests
{
    [Fact]
    public void Traffic_flows_for_minutes_without_collisions_and_garbage()
    {
        using GameRun run = new(seed: 1);
        Scene scene = Scenes.Load("traffic")!;
        NodeMover[] forklifts = [.. scene.Roots.SelectMany(static root => root.GetAllInChildren<NodeMover>())];
        int[] stretches = new int[forklifts.Length];
        int busyFrames = 0;
        float closest = float.PositiveInfinity;
        for (int second = 0; second < 300; second++)
        {
            for (int frame = 0; frame < 30; frame++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                run.Frame(1 / 30.0);
                if (GC.GetAllocatedBytesForCurrentThread() != before) busyFrames++;
                for (int i = 0; i < forklifts.Length; i++)
                    for (int k = 0; k < i; k++)
                        closest = MathF.Min(closest, Vector3.Distance(forklifts[i].Transform.Position, forklifts[k].Transform.Position));
            }
            if (second % 60 != 59) continue;
            for (int i = 0; i < forklifts.Length; i++)
            {
                Assert.True(forklifts[i].SegmentsCompleted > stretches[i], $"{forklifts[i]} is stuck.");
                stretches[i] = forklifts[i].SegmentsCompleted;
            }
        }
        Assert.Empty(Log.Lines);
        Assert.True(closest > 6, $"Two forklifts came as close as {closest}.");
        // Only what begins and ends makes some: events that the scene wires.
        Assert.InRange(busyFrames, 1, 600);
    }
}
