using Brackwen.MachineFeatureV2;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A fact about the running game, reckoned anew whenever what it follows tells of a change.</summary>
public abstract class AGameStateCSO : BoolCSO
{
    private bool _value;

    public override bool Value => _value;

    protected override bool DoHasPersistentData => false;

    protected abstract bool Calculate();

    /// <summary>All that can change it calls <see cref="Refresh()"/>.</summary>
    protected abstract void Follow(bool follow);

    protected void Refresh()
    {
        bool value = Calculate();
        if (value == _value) return;
        _value = value;
        InvokeValueChanged();
    }

    protected override void DoReset()
    {
        base.DoReset();
        _value = false;
    }

    protected override void DoResume()
    {
        base.DoResume();
        Follow(true);
        Refresh();
    }

    protected override void DoPause()
    {
        base.DoPause();
        Follow(false);
    }

    /// <summary>For events that say what has changed.</summary>
    protected void Refresh(object changed) => Refresh();
}

/// <summary>How far the workshop's site is.</summary>
public sealed class ConstructionSiteStatusCSO : AGameStateCSO
{
    public Status status = Status.IsAvailable;

    public enum Status
    {
        IsAvailable = 1,
        IsSiteBuilt = 2,
        IsOperating = 3,
    }

    private ConstructionModule_ConstructionSite? Site => World?.ConstructionManager?.SiteModule;

    protected override bool Calculate() => Site is { } site && status switch
    {
        Status.IsAvailable => site.IsAvailable,
        Status.IsSiteBuilt => site.IsSiteBuilt,
        Status.IsOperating => site.IsOperating,
        _ => false,
    };

    protected override void Follow(bool follow)
    {
        if (Site is not { } site) return;
        if (follow) site.OnSiteStatusChanged += Refresh;
        else site.OnSiteStatusChanged -= Refresh;
    }
}

/// <summary>Some chain of machines makes something that can be sold.</summary>
public sealed class HasAnyMachineSellableCSO : AGameStateCSO
{
    private IEnumerable<IMachineSlotLine> Lines => World?.ContentReferencing?.MachineSystem?.GetSlotLines_InChainArea() ?? [];

    protected override bool Calculate() => Lines.Any(static line => line.HasAnyMachineUnlocked.Value);

    protected override void Follow(bool follow)
    {
        foreach (IMachineSlotLine line in Lines)
        {
            line.HasAnyMachineUnlocked.Follow(Refresh, follow);
        }
    }
}

/// <summary>Something lies ready for customers.</summary>
public sealed class HasAnyPackageInSellingStoragesCSO : AGameStateCSO
{
    protected override bool Calculate() => World?.HasSellable() == true;

    protected override void Follow(bool follow)
    {
        foreach (IStorage2 storage in World?.GetSellableStorages() ?? [])
        {
            if (follow) storage.OnPackagesChanged += Refresh;
            else storage.OnPackagesChanged -= Refresh;
        }
    }
}

/// <summary>The player looks at the game in one of these ways.</summary>
public sealed class IsAtCameraModeCSO : AGameStateCSO
{
    public List<CameraMode> acceptModes = [];

    protected override bool Calculate() => acceptModes.Contains(GameplayVariables.Instance.GetCurrentCameraMode());

    protected override void Follow(bool follow)
    {
        if (follow) GameplayVariables.Instance.CameraModeRef.OnTargetObjectChanged += Refresh;
        else GameplayVariables.Instance.CameraModeRef.OnTargetObjectChanged -= Refresh;
    }
}

/// <summary>The player is in a certain world.</summary>
public sealed class IsAtSelectedWorldCSO : AGameStateCSO
{
    public Modes mode;

    /// <summary>For <see cref="Modes.SpecificWorld"/>.</summary>
    public World? specificWorld;

    /// <summary>Asks for the opposite.</summary>
    public bool flip;

    public enum Modes
    {
        None = 0,
        SelfWorld = 1,
        SpecificWorld = 2,
        MainWorld = 10,
        AnyEventWorld = 20,
    }

    protected override bool Calculate()
    {
        World? at = GameplayVariables.Instance.GetActiveWorld();
        bool? isThere = mode switch
        {
            Modes.SelfWorld => at == World,
            Modes.SpecificWorld => at == specificWorld,
            Modes.MainWorld => at is { IsMainWorld: true },
            Modes.AnyEventWorld => at is { IsEventWorld: true },
            _ => null,
        };
        return isThere != null && isThere != flip;
    }

    protected override void Follow(bool follow)
    {
        if (follow) GameplayVariables.Instance.OnActiveWorldChanged += Refresh;
        else GameplayVariables.Instance.OnActiveWorldChanged -= Refresh;
    }
}

/// <summary>A manager takes orders by himself.</summary>
public sealed class IsAutoOrderActiveConditionCSO : AGameStateCSO
{
    [Needed] public StorageSupervisor storageSupervisor = null!;

    private IBool? CanAutoOrder => storageSupervisor.StorageEffect?.CanAutoOrder;

    protected override bool Calculate() => CanAutoOrder?.Value == true;

    protected override void Follow(bool follow) => CanAutoOrder.Follow(Refresh, follow);
}

/// <summary>A manager can be hired, or is there.</summary>
public sealed class SupervisorAvailableCSO : AGameStateCSO
{
    [Needed] public Supervisor supervisor = null!;

    private IBool? IsAvailable => supervisor.GrowthModule?.Unlockable.IsAvailable;

    protected override bool Calculate() => IsAvailable?.Value == true;

    protected override void Follow(bool follow) => IsAvailable.Follow(Refresh, follow);
}

/// <summary>The game is there and stays: no world and no account comes in place of it just now.</summary>
public sealed class IsUIReadyCSO : AGameStateCSO, IUpdatee
{
    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Refresh();

    protected override bool Calculate() => GameplayStatics.GameSceneActivated && GameplayStatics.StartupFinished
        && !GameplayStatics.IsSwitchingAccount && !GameplayStatics.IsSwitchingWorld;

    protected override void Follow(bool follow)
    {
        if (follow) Updater.Register(this);
        else Updater.Unregister(this);
    }
}

/// <summary>The game runs for the first time on this device.</summary>
public sealed class IsFirstLaunchCSO : BoolCSO
{
    public override bool Value => Settings.GameFirstLaunch;

    protected override bool DoHasPersistentData => false;
}

/// <summary>Advertisements are gone.</summary>
public sealed class HasAdFreeCSO : BoolCSO
{
    public override bool Value => Universe?.MainWorld?.AdFree == true;

    public IParameter? AdFreeParameter => Universe?.MainWorld?.Parameters?.AdFree;

    protected override IEnumerable<IReactive?> LiveSources => [AdFreeParameter];

    protected override bool DoHasPersistentData => false;
}

/// <summary>The player has bought something for real money.</summary>
public sealed class IsPayerCSO : BoolCSO
{
    private const string PurchaseKey = "anyPurchaseMadeSinceCreated";

    private bool _anyPurchaseMadeSinceCreated;

    public override bool Value => _anyPurchaseMadeSinceCreated || Store.Purchases.Values.Any(static count => count > 0);

    protected override void DoReset()
    {
        base.DoReset();
        _anyPurchaseMadeSinceCreated = false;
    }

    protected override void DoResume()
    {
        base.DoResume();
        Store.Instance?.Purchased += OnPurchased;
        Store.Instance?.PurchaseValidated += OnValidated;
    }

    protected override void DoPause()
    {
        base.DoPause();
        Store.Instance?.Purchased -= OnPurchased;
        Store.Instance?.PurchaseValidated -= OnValidated;
    }

    protected override void DoSave(PersistentData data) => data.Set(PurchaseKey, _anyPurchaseMadeSinceCreated);

    protected override void DoLoad(PersistentData data) => _anyPurchaseMadeSinceCreated = data.Get(PurchaseKey, false);

    private void OnPurchased(string product)
    {
        _anyPurchaseMadeSinceCreated = true;
        InvokeValueChanged();
    }

    private void OnValidated(string product) => InvokeValueChanged();
}

/// <summary>The player has a subscription that counts.</summary>
public sealed class IsVIPCSO : BoolCSO
{
    public override bool Value => Store.Instance?.GetIsVIP() == true;

    protected override bool DoHasPersistentData => false;

    protected override void DoResume()
    {
        base.DoResume();
        Store.Instance?.Purchased += OnPurchased;
        Store.Instance?.PurchaseValidated += OnPurchased;
    }

    protected override void DoPause()
    {
        base.DoPause();
        Store.Instance?.Purchased -= OnPurchased;
        Store.Instance?.PurchaseValidated -= OnPurchased;
    }

    private void OnPurchased(string product) => InvokeValueChanged();
}
