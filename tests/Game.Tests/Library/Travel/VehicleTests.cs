using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class VehicleTests
{
    private const string Truck = """
        <Object id="truck">
          <Object id="axle" position="0 0 -2"/>
          <VehicleTurning backWheel="axle"/>
          <Object id="wheel"><VehicleWheel axes="X" fwAxes="Z" radius="2"/></Object>
        </Object>
        """;

    [Fact]
    public void The_back_wheels_trail_behind_and_the_truck_faces_away_from_them()
    {
        using Road road = new(Truck);
        VehicleTurning truck = road.Get<VehicleTurning>("truck");
        road.Wait(0.1);
        Transform axle = truck.BackWheel!;
        truck.Transform.Position = new(0, 0, 1);
        road.Wait(0.1);
        Road.AssertNear((new(0, 0, -1), axle.Position), (Vector3.Forward, truck.Transform.Forward));

        truck.mixWithCurrent = 0;
        truck.Transform.Position = new(2, 0, 1);
        road.Wait(Road.Step);
        Road.AssertNear((new(0.59f, 0, -0.41f), axle.Position), (new(0.71f, 0, 0.71f), truck.Transform.Forward));

        truck.Transform.SetPlace(new(50, 0, 0), Quaternion.Euler(0, 90, 0));
        truck.ResetWheel();
        road.Wait(0.1);
        Road.AssertNear((new(48, 0, 0), axle.Position), (Vector3.Right, truck.Transform.Forward));
        truck.Object.DestroyNow();
        Assert.False(axle.Exists());
    }

    [Theory]
    [InlineData(1, 360)]
    [InlineData(0.25f, 90)]
    [InlineData(-0.25f, 270)]
    public void Wheels_roll_as_far_as_they_are_carried(float turns, float angle)
    {
        using Road road = new(Truck);
        Transform wheel = road["wheel"].Transform;
        road.Wait(0.1);
        road["truck"].Transform.Position += Vector3.Forward * (turns * MathF.Tau / 2);
        road.Wait(0.1);
        Road.AssertNear((Quaternion.Euler(angle, 0, 0) * Vector3.Up, wheel.LocalRotation * Vector3.Up));

        // Being put elsewhere while it was off is no drive.
        Quaternion rolled = wheel.LocalRotation;
        wheel.Object.Active = false;
        road["truck"].Transform.Position += Vector3.Forward;
        wheel.Object.Active = true;
        road.Wait(0.1);
        Assert.Equal(rolled, wheel.LocalRotation);
    }

    [Fact]
    public void A_vehicle_can_turn_to_where_another_object_looks()
    {
        using Road road = new("""
            <Object id="truck">
              <Object id="axle" position="0 0 -2"/>
              <SpecialVehicleTurning turnRoot="truck" backWheel="axle" activeBackWheelParent="yard" turnMatchingAngularSpeed="90"/>
            </Object>
            <Object id="yard"/>
            <Object id="dock" rotation="0 90 0"/>
            """);
        SpecialVehicleTurning truck = road.Get<SpecialVehicleTurning>("truck");
        Transform axle = road["axle"].Transform;
        truck.SetTurnMatchingTarget(road["dock"].Transform);
        road.Wait(0.5);
        Assert.Equal(45, truck.Transform.EulerAngles.Y, 1);
        road.Wait(0.6);
        Road.AssertNear((Vector3.Right, truck.Transform.Forward), (new(-2, 0, 0), axle.Position));
        truck.Enabled = false;
        Assert.Equal((truck.Transform, new(0, 0, -2)), (axle.Parent, axle.LocalPosition));
    }
}
