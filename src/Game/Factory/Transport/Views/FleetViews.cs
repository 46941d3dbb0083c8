using GameFrameworkV1;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.TransportFeature;

/// <summary>A fleet in lists and popups.</summary>
public class ITransport2GroupView : View<ITransport2Group>
{
    public IUnlockable? Unlockable => Data?.Unlockable;

    public Transport2GroupVisualConfig? VisualConfig => Data?.VisualConfig;
}

/// <summary>Leads from a fleet to what it can do, and to what makes it better.</summary>
public sealed class ITransport2GroupView_ManagementModule : ITransport2GroupView
{
    public Transport2GroupManagementModule? ManagementModule => Data?.ManagementModule;

    public Transport2GroupManagementConfig? ManagementConfig => ManagementModule?.Config;

    /// <summary>How many are hired; for a train, how many waggons it has.</summary>
    public int HiredCount => Waggons?.CurrentLevel ?? Data?.Transporters.Count(static transporter => transporter.IsUnlocked.Value) ?? 0;

    public int Count => Waggons?.MaxLevel ?? Data?.Transporters.Count ?? 0;

    public bool IsComplete => HiredCount >= Count;

    private Upgradable? Waggons => Data?.Transporters.Count == 1 ? ManagementConfig?.HireCountUpgradable : null;

    protected override void Follow(ITransport2Group data)
    {
        Listen(Waggons?.OnChanged, TriggerChangedAll);
        foreach (ITransporter2 transporter in data.Transporters) Listen(transporter.IsUnlocked, TriggerChanged_Dynamic);
    }
}

/// <summary>What the player can buy for a fleet.</summary>
public sealed class Transport2GroupManagementConfigView : View<Transport2GroupManagementConfig>
{
    public Upgradable? SpeedUpgradable => Data?.SpeedUpgradable;

    public Upgradable? HireCountUpgradable => Data?.HireCountUpgradable;

    public VehicleSupervisor? Supervisor => Data?.Supervisor;

    public bool HasHireCountUpgrade => HireCountUpgradable is { } count && count.MaxLevel > count.StartLevel;

    public bool UpgradeWithSupervisor => Supervisor != null;
}

/// <summary>How fast a fleet is, and how much each vehicle carries.</summary>
public sealed class Transport2GroupManagementModuleView : View<Transport2GroupManagementModule>
{
    public IBool? CanAutoMove => Data?.CanAutoMove;

    public DoubleCSO? Capacity => Data?.Capacity;

    public DoubleCSO? MaxCapacity => Data?.MaxCapacity;

    public DoubleCSO? FinalSpeed => Data?.FinalSpeed;

    protected override void Follow(Transport2GroupManagementModule data)
    {
        Listen(data.Capacity, TriggerChanged_Dynamic);
        Listen(data.FinalSpeed, TriggerChanged_Dynamic);
    }
}

/// <summary>How tired a fleet is, and the button that wakes it.</summary>
public sealed class Transport2GroupManagementModuleView_Awake : View<Transport2GroupManagementModule>
{
    public float AwakeEnergyRatio => Data is { MaxEnergy: > 0 } fleet ? (float)(fleet.AwakeEnergy / fleet.MaxEnergy) : 0;

    public bool IsAwake => Data?.IsAwake == true;

    public bool CanAutoMove => Data?.CanAutoMove.Value == true;

    public bool IsTransporterIdle => Data?.TransporterIdleDict.Values.Contains(true) == true;

    public bool ShouldShowWakeUpButtonOrderPopup => !IsAwake && IsTransporterIdle;

    public void ResetAwakeEnergy() => Data?.ResetAwakeEnergy(byPlayer: true);

    protected override void Follow(Transport2GroupManagementModule data)
    {
        Listen(data.OnAwakeChanged, TriggerChanged_Dynamic);
        Listen(data.CanAutoMove, TriggerChanged_Dynamic);
        Listen(data.AnyRestingAndSleepingTransporter, TriggerChanged_Dynamic);
    }
}
