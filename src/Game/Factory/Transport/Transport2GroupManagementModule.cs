using Brackwen.Updating;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Brackwen.TransportFeature;

/// <summary>
/// Knows whether a fleet is awake. It works for some time, then it sleeps until the player wakes it, unless a manager
/// keeps it moving. A fleet that has no manager at all never sleeps.
/// </summary>
public sealed class Transport2GroupManagementModule : IDataPersistent2, IDisposable
{
    private const string AwakeEnergyKey = "AwakeEnergy";

    private readonly World _world;
    private readonly Listening _listening = new();
    private readonly Dictionary<ITransporter2, bool> _transporterIdleDict = [];
    private readonly BasicBool _anyRestingAndSleepingTransporter = new();
    private int _inService;

    public Transport2GroupManagementModule(World world, ITransport2Group group, Transport2GroupManagementConfig config)
    {
        (_world, Group, Config) = (world, group, config);
        foreach (ITransporter2 transporter in group.Transporters)
        {
            _transporterIdleDict[transporter] = false;
            _listening.Begin(transporter.IsUnlocked, OnServiceChanged);
        }
        _inService = CountInService();
        _listening.Begin(world.OnPrestiged, () => ResetAwakeEnergy(byPlayer: false));
        _listening.Begin(UniversalActionManager.News<AcceptSawmillOrderAction>(), OnOrderAccepted);
        _listening.Begin(group.GameServices.UpdateService.Every(UpdatePhase.Normal_HalfSecond), Tire);
        RefreshRestingAndSleeping();
    }

    /// <summary>Raised when the fleet falls asleep, or has got energy back.</summary>
    public CallbackList<Transport2GroupManagementModule> OnAwakeChanged { get; set; } = new();

    public CallbackList<Transport2GroupManagementModule> OnWakedByPlayer { get; set; } = new();

    public Transport2GroupManagementConfig Config { get; }

    public ITransport2Group Group { get; }

    /// <summary>The seconds until it falls asleep.</summary>
    public double AwakeEnergy { get; private set; }

    public double MaxEnergy => Config.MaxEnergy;

    public IBool CanAutoMove => Config.Supervisor?.VehicleEffect?.CanAutoMove ?? ConstantBool.True;

    public bool IsAwake => AwakeEnergy > 0 || CanAutoMove.Value;

    public bool IsActive => IsAwake && Group.Unlockable.IsUnlocked.Value;

    /// <summary>Whether each of them rests at its place, ready for work.</summary>
    public IReadOnlyDictionary<ITransporter2, bool> TransporterIdleDict => _transporterIdleDict;

    /// <summary>True when there is a driver whom the player can wake.</summary>
    public IBool AnyRestingAndSleepingTransporter => _anyRestingAndSleepingTransporter;

    /// <summary>How much one transporter of the fleet carries.</summary>
    public DoubleCSO? Capacity => Config.Capacity;

    public DoubleCSO? MaxCapacity => Config.MaxCapacity;

    public DoubleCSO? FinalSpeed => Config.FinalSpeed;

    /// <summary>Does nothing while nobody is hired.</summary>
    public void TryConsumeEnergy(double seconds)
    {
        if (Config.HireCountUpgradable?.CurrentLevel >= 1) DoConsumeEnergy(seconds);
    }

    public void DoConsumeEnergy(double seconds)
    {
        bool hadEnergy = AwakeEnergy > 0;
        AwakeEnergy = Math.Max(0, AwakeEnergy - seconds);
        if (!hadEnergy || AwakeEnergy > 0) return;
        OnAwakeChanged.Invoke(this);
        RefreshRestingAndSleeping();
    }

    public void ResetAwakeEnergy(bool byPlayer)
    {
        AwakeEnergy = MaxEnergy;
        OnAwakeChanged.Invoke(this);
        if (byPlayer) OnWakedByPlayer.Invoke(this);
        RefreshRestingAndSleeping();
    }

    /// <summary>Its drivers get their energy back while the player is away.</summary>
    public void Rest(double seconds)
    {
        AwakeEnergy = Math.Min(MaxEnergy, AwakeEnergy + Math.Max(0, seconds) * Config.restFactor);
        OnAwakeChanged.Invoke(this);
        RefreshRestingAndSleeping();
    }

    /// <summary>To be called by whoever moves the transporter, when it begins or ends to rest.</summary>
    public void SetVMResting(ITransporter2 transporter, bool isResting)
    {
        _transporterIdleDict[transporter] = isResting && transporter.IsUnlocked.Value;
        RefreshRestingAndSleeping();
    }

    public void RefreshRestingAndSleeping() => _anyRestingAndSleepingTransporter.SetValue(!IsAwake && AnyRests());

    public void SavePersistentData(PersistentData data) => data.Set(AwakeEnergyKey, AwakeEnergy);

    public void LoadPersistentData(PersistentData data) => AwakeEnergy = data.Get(AwakeEnergyKey, MaxEnergy);

    public void Dispose()
    {
        _listening.End();
        _transporterIdleDict.Clear();
    }

    private void Tire(float seconds)
    {
        if (_world.Activated) TryConsumeEnergy(seconds);
    }

    private void OnOrderAccepted()
    {
        if (Config.resetEnergyAfterFirstOrderAccepted && _world.Statistics.TotalOrderAccepted == 1) ResetAwakeEnergy(byPlayer: false);
    }

    private bool AnyRests()
    {
        foreach ((ITransporter2 transporter, bool rests) in _transporterIdleDict)
            if (rests && transporter.IsUnlocked.Value) return true;
        return false;
    }

    private int CountInService() => Group.Transporters.Count(static transporter => transporter.IsUnlocked.Value);

    private void OnServiceChanged()
    {
        int before = _inService;
        _inService = CountInService();
        if (_inService > before) Group.GameServices.SaveLoadService.RequestSave(SaveRequestSource.BuyVehicle);
        RefreshRestingAndSleeping();
    }
}

/// <summary>How a fleet is hired, upgraded and kept awake.</summary>
public sealed class Transport2GroupManagementConfig
{
    /// <summary>The fleet gets its speed and capacity from him, and sleeps until he is good enough.</summary>
    public VehicleSupervisor? supervisor;

    /// <summary>The seconds that it works after it was woken.</summary>
    public double maxEnergy = 90;

    /// <summary>Seconds of work for each second that the player is away.</summary>
    public double restFactor = 30;

    public bool resetEnergyAfterFirstOrderAccepted;

    public Upgradable? speedUpgradable;

    /// <summary>An upgrade whose value is the number of vehicles in service.</summary>
    public Upgradable? hireCountUpgradable;

    /// <summary>All upgrades that lists show for the fleet.</summary>
    public List<Upgradable> upgradables = [];

    public DoubleCSO? capacity;
    public DoubleCSO? maxCapacity;
    public DoubleCSO? finalSpeed;

    public VehicleSupervisor? Supervisor => supervisor;
    public double MaxEnergy => maxEnergy;
    public Upgradable? SpeedUpgradable => speedUpgradable;
    public Upgradable? HireCountUpgradable => hireCountUpgradable;
    public IReadOnlyList<Upgradable> Upgradables => upgradables;
    public DoubleCSO? Capacity => capacity;
    public DoubleCSO? MaxCapacity => maxCapacity;
    public DoubleCSO? FinalSpeed => finalSpeed;
}

/// <summary>How often the player has woken any of the fleets on this factory level.</summary>
public sealed class DoubleCSO_Transport2Group_PlayerWakeCount_OfCurrentPrestige : DoubleCSO
{
    public List<Transport2Group> transportGroups = [];

    [Saved("WakeCount")] private double _wakeCount;

    public override double Value => _wakeCount;

    public void SetWakeCount(double value)
    {
        if (value == _wakeCount) return;
        _wakeCount = value;
        InvokeValueChanged();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (Transport2Group group in transportGroups) Listen(group.ManagementModule.OnWakedByPlayer, () => SetWakeCount(_wakeCount + 1));
        Listen(World.OnBeforePrestige, () => SetWakeCount(0));
    }
}
