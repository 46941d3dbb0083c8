using Engine;
using Quenlatch.Components;

namespace Game.Tests.Library;

public class BySpeedMovementTests
{
    [Fact]
    public void Moves_at_its_speed_on_the_level_and_a_new_move_takes_the_place_of_the_old()
    {
        using Road road = new("""<Object id="worker" position="0 1 0"><BySpeedMovement/></Object>""");
        BySpeedMovement worker = road.Get<BySpeedMovement>("worker");
        List<string> arrived = [];
        worker.MoveToTarget(new(10, 5, 0), () => arrived.Add("first"));
        road.Wait(1);
        Road.AssertNear((new(5, 1, 0), worker.Transform.Position));
        worker.MoveToTarget(new(5, 0, 4), () => arrived.Add("second"), faceDirection: true, speed: 2);
        road.Wait(1.9);
        Assert.Empty(arrived);
        road.Wait(0.2);
        Road.AssertNear((new(5, 1, 4), worker.Transform.Position), (Vector3.Forward, worker.Transform.Forward));
        Assert.Equal(["second"], arrived);

        worker.MoveToTarget(Vector3.Zero, () => arrived.Add("asleep"));
        road["worker"].Active = false;
        road.Wait(3);
        Assert.Equal(["second"], arrived);
    }

    [Fact]
    public void Goes_round_a_corner_and_turns_the_short_way_at_the_end()
    {
        using Road road = new("""<Object id="worker" rotation="0 350 0"><BySpeedMovement rotationSpeed="90"/></Object>""");
        BySpeedMovement worker = road.Get<BySpeedMovement>("worker");
        worker.Rotate(new(0, 10, 0), 2);
        road.Wait(1);
        Road.AssertNear((Vector3.Forward, worker.Transform.Forward));
        worker.Rotate(Vector3.Zero, 0);

        bool isThere = false;
        worker.MoveSnapToRelativeAxisOrMoveTo(new(5, 0, 10), new(0, 90, 0), () => isThere = true);
        road.Wait(1);
        Road.AssertNear((new(5, 0, 0), worker.Transform.Position));
        road.Wait(2);
        Road.AssertNear((new(5, 0, 10), worker.Transform.Position));
        Assert.False(isThere);
        road.Wait(1.2);
        Road.AssertNear((Vector3.Right, worker.Transform.Forward));
        Assert.True(isThere);

        // Straight ahead there is no first leg, which ends within the call.
        worker.MoveSnapToRelativeAxisOrMoveTo(new(10, 0, 10), new(0, 90, 0), () => isThere = false);
        road.Wait(1.2);
        Road.AssertNear((new(10, 0, 10), worker.Transform.Position));
        Assert.False(isThere);
    }
}
