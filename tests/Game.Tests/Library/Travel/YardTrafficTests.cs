using Engine;
using KZRA.Core;
using OstrelExtra;
using OstrelExtra.Pathing;

namespace Game.Tests.Library;

/// <summary>All vehicles that a player can have, on the roads of the yard.</summary>
public class YardTrafficTests(ITestOutputHelper output)
{
    static YardTrafficTests() => GameParts.Register();

    private sealed class Driver
    {
        public required NodeMover Mover;
        public required OWNode[] Stops;
        public required OWNode Rest;
        public double Until, LastMoved;
        public bool IsResting;
    }

    [Fact]
    public void Nobody_gets_stuck_or_touches_another_in_an_hour()
    {
        using GameRun run = new(seed: 4);
        SceneObject roads = Assets.Load<SceneObject>("places/yard-roads").Asset!.Clone();
        List<Driver> drivers = [];
        OWNode Node(string name) => roads.Transform.FindDeep(name)!.Object.Get<OWNode>()!;
        void Add(string kind, string rest, int count, Vector2 length, float width, params string[] stops)
        {
            for (int i = 1; i <= count; i++)
            {
                SceneObject thing = new($"{kind}-{i}");
                thing.Transform.Rotation = Node($"{rest}-{i}-rest").Transform.Rotation;
                NodeMover mover = thing.Add<NodeMover>();
                (mover.length, mover.width, mover.backsOut) = (length, width, true);
                if (length.Y > 10)
                {
                    // Trucks trail behind their front wheels.
                    SceneObject axle = new("axle", thing);
                    axle.Transform.LocalPosition = new(0, 0, -10);
                    mover.SnapToNode(Node($"{rest}-{i}-rest"));
                    thing.Active = false;
                    VehicleTurning turning = thing.Add<VehicleTurning>();
                    turning.backWheel = axle.Transform;
                    thing.Active = true;
                }
                mover.SnapToNode(Node($"{rest}-{i}-rest"));
                drivers.Add(new() { Mover = mover, Stops = [.. stops.Select(Node)], Rest = mover.LastAt! });
            }
        }
        string[] storages = ["chain-1-in", "chain-2-in", "chain-3-in", "peeling-1-out", "peeling-2-out", .. from chain in new[] { 1, 2, 3 } from i in new[] { 1, 2, 3 } select $"chain-{chain}-out-{i}"];
        Add("forklift", "forklift", 7, new(4.4f, 3.8f), 3.1f, storages);
        Add("seller", "selling-forklift", 5, new(4.4f, 3.8f), 3.1f, [.. storages, "bay-1", "bay-2", "bay-3", "bay-4"]);
        Add("log", "log-truck", 4, new(3, 15), 5.5f, "forest-1-logs", "forest-2-logs", "peeling-1-in", "peeling-2-in");
        Add("truck", "delivery-truck", 8, new(3, 15), 5.5f, "loading-1", "loading-2");

        double time = 0;
        HashSet<string> touched = [];
        Dictionary<string, int> visits = [];
        int touches = 0;
        float seconds = float.Parse(Environment.GetEnvironmentVariable("SECONDS") ?? "600");
        double cost = 0;
        for (int frame = 0; time < seconds; frame++, time += 1 / 20.0)
        {
            foreach (Driver d in drivers)
            {
                if (d.Mover.IsMoving || time < d.Until) { if (!d.Mover.IsMovingButStuck) d.LastMoved = time; }
                else if (d.Mover.CurrTo != null && d.Mover.LastAt == d.Mover.CurrTo)
                {
                    visits[d.Mover.LastAt.Name] = visits.GetValueOrDefault(d.Mover.LastAt.Name) + 1;
                    d.Mover.Stop();
                    d.Until = time + GameRandom.Range(2f, 5f);
                }
                else
                {
                    d.IsResting = !d.IsResting && GameRandom.Range(0, 5) == 0;
                    d.Mover.MoveNodes(d.Mover.LastAt!, d.IsResting ? d.Rest : d.Stops[GameRandom.Range(0, d.Stops.Length)]);
                }
                if (time - d.LastMoved > 180)
                {
                    foreach (Driver o in drivers) output.WriteLine($"{o.Mover.Object.Name} at {o.Mover.Transform.Position} {o.Mover.LatestSegment.From?.Name}->{o.Mover.LatestSegment.To?.Name} to {o.Mover.CurrTo?.Name} stuck {o.Mover.IsMovingButStuck} for {time - o.LastMoved:0} cleared {o.Mover.Cleared:0.0} {o.Mover.Why}");
                    output.WriteLine(string.Join('\n', touched));
                    Assert.Fail($"{d.Mover.Object.Name} is stuck since {d.LastMoved}, {touches} touches");
                }
            }
            long t = System.Diagnostics.Stopwatch.GetTimestamp();
            run.Frame(1 / 20.0);
            cost += System.Diagnostics.Stopwatch.GetElapsedTime(t).TotalMilliseconds;
            for (int i = 0; i < drivers.Count; i++)
                for (int k = 0; k < i; k++)
                    if (Touch(drivers[i].Mover, drivers[k].Mover))
                    {
                        touches++; if (touched.Count < 400)
                        touched.Add($"{time:0} {drivers[i].Mover.Object.Name} {drivers[k].Mover.Object.Name} {drivers[i].Mover.LatestSegment.To?.Name} / {drivers[k].Mover.LatestSegment.To?.Name} at {drivers[i].Mover.Transform.Position:0} and {drivers[k].Mover.Transform.Position}");
                    }
        }
        output.WriteLine($"{touches} touches, {cost / (seconds * 20):0.000} ms a frame");
        output.WriteLine(string.Join('\n', touched));
        output.WriteLine(string.Join(", ", visits.OrderBy(v => v.Key).Select(v => $"{v.Key} {v.Value}")));
        Assert.Equal(0, touches);
    }

    private static bool Touch(NodeMover a, NodeMover b)
    {
        Vector3 between = b.Transform.Position - a.Transform.Position;
        if (between.Length > a.length.X + a.length.Y + b.length.X + b.length.Y) return false;
        return !IsApart(a, b) && !IsApart(b, a);
    }

    /// <summary>Along one of the axes of the first.</summary>
    private static bool IsApart(NodeMover a, NodeMover b)
    {
        // Half a unit of length at each end is only distance.
        (Vector3 forward, Vector3 right) = (a.Transform.Forward, a.Transform.Right);
        (float min, float max, float side0, float side1) = (float.MaxValue, float.MinValue, float.MaxValue, float.MinValue);
        foreach (float x in new[] { 0.2f - b.width / 2, b.width / 2 - 0.2f })
            foreach (float z in new[] { 0.4f - b.length.Y, b.length.X - 0.4f })
            {
                Vector3 corner = b.Transform.Position + b.Transform.Forward * z + b.Transform.Right * x - a.Transform.Position;
                float along = Vector3.Dot(corner, forward), across = Vector3.Dot(corner, right);
                (min, max, side0, side1) = (MathF.Min(min, along), MathF.Max(max, along), MathF.Min(side0, across), MathF.Max(side1, across));
            }
        return min > a.length.X - 0.4f || max < 0.4f - a.length.Y || side0 > a.width / 2 - 0.4f || side1 < 0.4f - a.width / 2;
    }
}
