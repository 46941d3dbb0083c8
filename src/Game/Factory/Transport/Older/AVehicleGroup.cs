using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Pathing;

/// <summary>What is known of the vehicles of an older group.</summary>
public class AVehicleGroupData : AssetContent
{
    [Needed] public ANodeVehicle vehicleTemplate = null!;

    /// <summary>What each of them has loaded: there are as many.</summary>
    public List<StackStorageData> vehicleDatas = [];

    /// <summary>The seconds that vehicles drive before the player has to wake their drivers; 0 if they never sleep.</summary>
    public float awakeEnergyMax;

    public bool CanAutoMove => awakeEnergyMax <= 0;

    /// <summary>How many of them are left. A player who goes finds them again.</summary>
    [field: Saved("AwakeEnergy")] public float AwakeEnergy { get; private set; } = 60;

    public void ResetAwakeEnergy() => AwakeEnergy = awakeEnergyMax;

    public void ConsumeAwakeEnergy(float seconds) => AwakeEnergy = Math.Max(0, AwakeEnergy - seconds);
}

/// <summary>The vehicles of the older kind that do the same work. It says where each of them goes next.</summary>
public sealed class AVehicleGroup : WorldSub
{
    /// <summary>Their ways, with a <see cref="NodeTarget"/> wherever there is something to do.</summary>
    [Needed] public OWNodeGroup ways = null!;

    private readonly List<ANodeVehicle> _vehicles = [];
    private NodeTarget[] _targets = [];

    public AVehicleGroupData? Data { get; private set; }

    public bool CanStayAwake => Data is { CanAutoMove: true } or { AwakeEnergy: > 0 };

    public bool HasSleepingVehicle => _vehicles.Exists(static vehicle => vehicle.IsSleeping);

    public void Setup(AVehicleGroupData data)
    {
        Data = data;
        foreach (ANodeVehicle vehicle in _vehicles) vehicle.Object.Destroy();
        _vehicles.Clear();
        _targets = [.. ways.Nodes.Select(static node => node.Get<NodeTarget>()).OfType<NodeTarget>()];
        NodeTarget[] spawners = [.. _targets.Where(static target => target.spawner)];
        if (spawners.Length == 0) return;
        for (int i = 0; i < data.vehicleDatas.Count; i++)
        {
            ANodeVehicle vehicle = data.vehicleTemplate.Clone(Object);
            _vehicles.Add(vehicle);
            vehicle.Begin(this, data.vehicleDatas[i], spawners[i % spawners.Length]);
        }
    }

    public void OnUserTriggerMove()
    {
        if (HasSleepingVehicle) Data!.ResetAwakeEnergy();
    }

    /// <summary>The nearest place for a vehicle where nobody else is: for unloading if it has something, else for loading.</summary>
    /// <param name="hasWaited">It found nothing before: by now there may be something to do where it stands.</param>
    public NodeTarget? FindNextTarget(ANodeVehicle vehicle, bool hasWaited = false)
    {
        Storage2Action action = vehicle.storage.NetCount > 0 ? Storage2Action.Push : Storage2Action.Pop;
        // Whoever is tired only brings away what is loaded.
        if (action == Storage2Action.Pop && !CanStayAwake) return null;
        return _targets.Where(target => (target.visitor == null || hasWaited && target.visitor == vehicle) && target.IsAvailable(action) && GetWayTo(target, vehicle) >= 0)
            .MinBy(target => GetWayTo(target, vehicle));
    }

    /// <summary>Finds the parking place of a vehicle.</summary>
    public NodeTarget? FindIdle(ANodeVehicle vehicle)
    {
        NodeTarget[] idles = [.. _targets.Where(target => target.idle && GetWayTo(target, vehicle) >= 0)];
        return idles.Length == 0 ? null : idles[_vehicles.IndexOf(vehicle) % idles.Length];
    }

    protected override void OnUpdate()
    {
        if (Data is { CanAutoMove: false }) Data.ConsumeAwakeEnergy(FrameTime.Step);
    }

    /// <summary>Below 0 if there is none.</summary>
    private static float GetWayTo(NodeTarget target, ANodeVehicle vehicle) => NodeMoverUtils.FindPathLength(vehicle.mover.LastAt!, target.Get<OWNode>()!);
}
