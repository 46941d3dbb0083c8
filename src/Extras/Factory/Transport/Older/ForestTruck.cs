/// <summary>A truck that stays beside the trees until it is full.</summary>
public sealed class ForestTruck : ANodeVehicle
{
    /// <summary>How many times slower the vehicle's crane is than usual.</summary>
    public float craneTimeMult = 1;

    protected override float LoadingTime => GameConfig.Instance.ForestTruckCraneTime * craneTimeMult;

    protected override bool WaitsUntilFull => true;
}
