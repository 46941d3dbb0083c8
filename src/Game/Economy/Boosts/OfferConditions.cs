using Brackwen.MachineFeatureV2;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Upgradable_v2;
using Varrow.Idle;

/// <summary>A state of the factory in which a boost helps.</summary>
public abstract class OfferConditionCSO : BoolCSO
{
    private bool _value;

    public override bool Value => _value;

    protected override bool DoHasPersistentData => false;

    protected abstract bool IsMet();

    /// <summary>All that can change it calls <see cref="Refresh"/>.</summary>
    protected abstract void Listen(bool listen);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(true);
        Refresh();
    }

    protected override void DoPause()
    {
        base.DoPause();
        Listen(false);
    }

    protected void Refresh()
    {
        if (IsMet() == _value) return;
        _value = !_value;
        InvokeValueChanged();
    }
}

/// <summary>So much lies ready for customers that a rush hour pays.</summary>
public sealed class AllSellingStoragesExceedCapacityThreshold : OfferConditionCSO
{
    /// <summary>Knows what the storages hold together, if they share it.</summary>
    public Storage2CapacityController? capacityController;

    private IReadOnlyList<IStorage2> Storages => World!.GetSellableStorages();

    protected override bool IsMet()
    {
        double filled = Storages.Sum(static storage => storage.FilledVolume);
        double capacity = capacityController.OrNull()?.MaxCapacityNumber.Value ?? Storages.Sum(static storage => storage.MaxVolume);
        return filled > 0 && filled >= capacity * (World!.PowerUpManager?.VideoFlashSales?.Threshold ?? 0.5);
    }

    protected override void Listen(bool listen)
    {
        foreach (IStorage2 storage in Storages)
        {
            storage.OnPackagesChanged -= OnStorageChanged;
            if (listen) storage.OnPackagesChanged += OnStorageChanged;
        }
        capacityController.OrNull()?.MaxCapacityNumber.OnValueChanged -= OnCapacityChanged;
        if (listen) capacityController.OrNull()?.MaxCapacityNumber.OnValueChanged += OnCapacityChanged;
    }

    private void OnStorageChanged(IStorage2 storage) => Refresh();

    private void OnCapacityChanged(INumber capacity) => Refresh();
}

/// <summary>There is a machine whose speed the player has not cared much for.</summary>
public sealed class AnyMachineUnderSpeedThreshold : OfferConditionCSO
{
    /// <summary>The part of its highest level.</summary>
    public float factor = 0.66f;

    private IReadOnlyList<IMachineData_2025> Machines => World!.ContentReferencing?.MachineSystem?.AllMachines ?? [];

    protected override bool IsMet()
    {
        foreach (IMachineData_2025 machine in Machines)
        {
            IUpgradable<CommonUpgradableLevel> speed = machine.UpgradeModule.ProcessDurationUpgradable.Upgradable;
            if (machine.UnlockModule.IsUnlocked.Value && speed.CurrentLevel?.LevelIndex <= factor * speed.LevelProvider?.MaxLevelIndex) return true;
        }
        return false;
    }

    protected override void Listen(bool listen)
    {
        foreach (IMachineData_2025 machine in Machines)
        {
            IUpgradable<CommonUpgradableLevel> speed = machine.UpgradeModule.ProcessDurationUpgradable.Upgradable;
            speed.OnCurrentLevelChanged -= OnLevelChanged;
            machine.UnlockModule.IsUnlocked.OnValueChanged -= OnUnlocked;
            if (!listen) continue;
            speed.OnCurrentLevelChanged += OnLevelChanged;
            machine.UnlockModule.IsUnlocked.OnValueChanged += OnUnlocked;
        }
    }

    private void OnLevelChanged(IUpgradable<CommonUpgradableLevel> speed) => Refresh();

    private void OnUnlocked(IBool isUnlocked) => Refresh();
}

/// <summary>Neither the log trucks nor the customers' storages have anything: more logs would help.</summary>
public sealed class MoreLogsStoragesCondition_2025 : OfferConditionCSO
{
    private IEnumerable<IStorage2> Storages => World!.GetSellableStorages()
        .Concat(World!.GetForestTransportGroup().SelectMany(static group => group.Transporters).Select(static truck => truck.Storage));

    protected override bool IsMet() => !Storages.Any(static storage => storage.FilledVolume > 0);

    protected override void Listen(bool listen)
    {
        foreach (IStorage2 storage in Storages)
        {
            storage.OnPackagesChanged -= OnStorageChanged;
            if (listen) storage.OnPackagesChanged += OnStorageChanged;
        }
    }

    private void OnStorageChanged(IStorage2 storage) => Refresh();
}
