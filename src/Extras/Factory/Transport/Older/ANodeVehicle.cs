using System.Collections;
using Brackwen.StorageFeature;
using Engine;

/// <summary>Stays beside the trees until it is full.</summary>
public sealed class ForestTruck : ANodeVehicle
{
    /// <summary>How many times slower the vehicle's crane is than usual.</summary>
    public float craneTimeMult = 1;

    protected override float LoadingTime => GameConfig.Instance.ForestTruckCraneTime * craneTimeMult;

    protected override bool WaitsUntilFull => true;
}

/// <summary>A ramp on which packages slide from one storage into another.</summary>
public sealed class InstantTransporter : SceneComponent
{
    [Needed] public AStackStorage src = null!, dst = null!;

    /// <summary>In seconds.</summary>
    public float flyDuration = 1;

    protected override void OnEnabled() => StartRoutine(Transport());

    private IEnumerator Transport()
    {
        while (true)
        {
            if (src.CanRequest(Storage2Action.Pop) && dst.CanRequest(Storage2Action.Push)) yield return src.MoveTo(dst, flyDuration);
            else yield return null;
        }
    }
}
