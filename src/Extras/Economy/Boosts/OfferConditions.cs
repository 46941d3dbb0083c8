using Brackwen.MachineFeatureV2;
using Brackwen.StorageFeature;
using OstrelExtra.Composition;
using Upgradable_v2;
using Varrow.Idle;

/// <summary>Met when the player has neglected the speed of a machine.</summary>
public sealed class AnyMachineUnderSpeedThreshold : AGameStateCSO
{
    /// <summary>The part of its highest level.</summary>
    public float factor = 0.66f;

    private IReadOnlyList<IMachineData_2025> Machines => World.ContentReferencing.MachineSystem.AllMachines;

    protected override bool Calculate()
    {
        foreach (IMachineData_2025 machine in Machines)
        {
            IUpgradable<CommonUpgradableLevel> speed = machine.UpgradeModule.ProcessDurationUpgradable.Upgradable;
            if (machine.UnlockModule.IsUnlocked.Value && speed.CurrentLevel?.LevelIndex <= factor * speed.LevelProvider?.MaxLevelIndex) return true;
        }
        return false;
    }

    protected override void Follow()
    {
        foreach (IMachineData_2025 machine in Machines)
        {
            Listen(machine.UnlockModule.IsUnlocked, Refresh);
            Listen(machine.UpgradeModule.ProcessDurationUpgradable.OnCurrentLevelChanged, Refresh);
        }
    }
}

/// <summary>Met when neither the log trucks nor the customers' storages hold anything: more logs would help.</summary>
public sealed class MoreLogsStoragesCondition_2025 : AGameStateCSO
{
    private IEnumerable<IStorage2> Storages => World.GetSellableStorages()
        .Concat(World.GetForestTransportGroup().SelectMany(static group => group.Transporters).Select(static truck => truck.Storage));

    protected override bool Calculate() => !Storages.Any(static storage => storage.FilledVolume > 0);

    protected override void Follow()
    {
        foreach (IStorage2 storage in Storages) Listen(storage.OnPackagesChanged, Refresh);
    }
}
