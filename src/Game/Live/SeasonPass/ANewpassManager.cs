using Brackwen;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>Lets season passes follow each other: when one ends, the first prioritizer that has another begins it.</summary>
public abstract class ANewpassManager : ComposedSO, IUpdatee
{
    /// <summary>Seconds of play before a pass begins or ends.</summary>
    private const float StartCooldown = 1;

    private const string CurrentPassKey = "CurrentPassID";

    public List<Newpass> passes = [];

    /// <summary>The first ones are asked first.</summary>
    public List<ANewpassPrioritizer> prioritizers = [];

    /// <summary>Raised when its passes have made room for others: then their order begins anew for everybody.</summary>
    public int generation;

    [Reset] private bool _passQueued;
    private float _updateStartCooldown;

    /// <summary>Bought or won while no pass was there to take them.</summary>
    [Saved("PendingPassPoints")] private int _pendingPassPoints;

    /// <summary>Which passes the player has had.</summary>
    [Saved("Generation")] private int _knownGeneration;

    /// <summary>Raised when a pass begins, and when one ends without another after it.</summary>
    public CallbackList<ANewpassManager> OnCurrentPassChanged { get; set; } = new();

    public static double CurrentTime => GameplayStatics.CurrentTime;

    /// <summary>Null between two passes.</summary>
    [field: Reset] public Newpass? CurrentPass { get; private set; }

    /// <summary>How many passes have begun.</summary>
    [field: Saved("TotalIterations")] public int TotalIterations { get; private set; }

    /// <summary>How many premium passes the player has paid for.</summary>
    [field: Saved("PremiumPurchasedCount")] public int PremiumPurchasedCount { get; private set; }

    /// <summary>The player can use them for any pass.</summary>
    [field: Saved("FreemiumAddedCount")] public int FreemiumAddedCount { get; private set; }

    [field: Saved("FreemiumActivatedCount")] public int FreemiumActivatedCount { get; private set; }

    public NewpassManager_MainConfig MainConfig { get; private set; } = null!;

    public NewpassManager_IAPConfig IAPConfig { get; private set; } = null!;

    public CIAPTargetProduct? PremiumPassProduct => IAPConfig.PremiumPassTargetProduct;

    public bool HasPendingFremium => FreemiumActivatedCount < FreemiumAddedCount;

    /// <summary>How many passes have begun, counted over all managers.</summary>
    public abstract int GlobalTotalIterations { get; }

    /// <summary>What was bought is for one of its passes.</summary>
    public abstract bool ShouldHandleProduct(Inventory.Product product);

    public void AddFreemium() => FreemiumAddedCount++;

    public void ConsumeFreemium()
    {
        FreemiumActivatedCount++;
        SaveLoadStatics.RequestSave(SaveRequestSource.WorldSaveDirty);
    }

    /// <summary>Begins the next pass, unless one runs.</summary>
    public void TryQueuePass()
    {
        if (CurrentPass is not { IsActive: true }) _passQueued = true;
    }

    /// <summary>Goes on to the next pass, though this one has time left.</summary>
    public void Test_BeginNewPass()
    {
        if (CurrentPass is { IsActive: true } running) running.ForceEnd();
        else TryQueuePass();
    }

    public void OnPremiumPurchased(Inventory.Product product)
    {
        if (CurrentPass is { IsActive: true, HasPremium: false } pass)
        {
            Logger.Log<ANewpassManager>("Buying newpass premium. Giving to {0}", pass);
            pass.SetPremium(true);
            if (CommonUI.Current is { } ui) ui.SpawnFlyingPremiumPass(ui.Transform.Position);
        }
        else
        {
            Logger.Error<ANewpassManager>("Buying newpass premium when can not give premium to any pass. Adding to freemium");
            AddFreemium();
        }
        PremiumPurchasedCount++;
        Analytics.OnNewPassPremiumPurchased(CurrentPass, PremiumPurchasedCount);
    }

    public void OnPassPointPurchased(Inventory.Product product, int amount)
    {
        if (CurrentPass is { IsActive: true } pass)
        {
            Logger.Log<ANewpassManager>("Buying {0} pass points. Giving to {1}", amount, pass);
            pass.Levels.AddXP(amount, "offer");
        }
        else KeepPoints(amount);
    }

    /// <summary>The next pass begins with them.</summary>
    public void KeepPoints(double points) => _pendingPassPoints += (int)points;

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (!GameplayStatics.StartupFinished || World.Shown == null) return;
        if (_updateStartCooldown > 0) _updateStartCooldown -= dt;
        if (_updateStartCooldown > 0) return;
        if (_passQueued && CurrentPass is not { IsActive: true }) BeginNewPass();
        _passQueued = false;
        CurrentPass?.DoCurrentPassManagedUpdate(dt);
    }

    protected override IEnumerable<IComposable> GenerateChildren() => [.. passes, .. prioritizers];

    protected override void DoWakeUp()
    {
        MainConfig = RequireChild<NewpassManager_MainConfig>();
        IAPConfig = RequireChild<NewpassManager_IAPConfig>();
        base.DoWakeUp();
        foreach (Newpass pass in passes) Listen(pass.OnEnd, OnPassEnded);
    }

    protected override void DoResume()
    {
        base.DoResume();
        _updateStartCooldown = StartCooldown;
        Updater.Register(this);
        EndWith(() => Updater.Unregister(this));
        foreach (Newpass pass in passes) Listen(pass.Available.OnConditionChanged, TryQueuePass);
        TryMigrate();
        TryQueuePass();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.Set(CurrentPassKey, CurrentPass?.ID ?? "");
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        CurrentPass = data.Get<string?>(CurrentPassKey) is { Length: > 0 } id ? passes.Find(pass => pass.ID == id) : null;
    }

    /// <summary>Called when a pass has begun.</summary>
    protected virtual void OnPassBegun(Newpass pass) { }

    /// <summary>Progress of an earlier generation forgets what the player had.</summary>
    private void TryMigrate()
    {
        if (_knownGeneration == generation) return;
        _knownGeneration = generation;
        foreach (INewpassResetForOldpass known in Children.OfType<INewpassResetForOldpass>()) known.ResetForOldpass();
    }

    private void SetCurrentPass(Newpass? pass)
    {
        CurrentPass = pass;
        OnCurrentPassChanged.Invoke(this);
    }

    private void OnPassEnded(Newpass pass)
    {
        if (pass != CurrentPass) return;
        SetCurrentPass(null);
        TryQueuePass();
    }

    /// <summary>Begins the next pass that is available. If there is none, this is tried again when a condition changes.</summary>
    private void BeginNewPass()
    {
        foreach (ANewpassPrioritizer prioritizer in prioritizers)
        {
            if (!prioritizer.GetNextPrioritizedPass(out Newpass? next) || !next.Available.Meets) continue;
            string? iteration = prioritizer.GetPassIterationID(next);
            SetCurrentPass(next);
            TotalIterations++;
            next.BeginNew(iteration);
            prioritizer.AfterPassSelected(next);
            if (_pendingPassPoints > 0) next.Levels.AddXP(_pendingPassPoints, "offer");
            _pendingPassPoints = 0;
            OnPassBegun(next);
            return;
        }
    }
}

/// <summary>What a manager does with its passes.</summary>
public sealed class NewpassManager_MainConfig : ComposedSO
{
    /// <summary>Players who have taken everything, including what is paid for, may begin the next pass early.</summary>
    public bool allowPrematureNextPass;

    /// <summary>The pass has a button beside the world.</summary>
    public bool showInMainUI;

    public bool AllowPrematureNextPass => allowPrematureNextPass;

    public bool ShowInMainUI => showInMainUI;
}

/// <summary>Which products are for the passes of a manager.</summary>
public sealed class NewpassManager_IAPConfig : ComposedSO
{
    /// <summary>The other half of a pass.</summary>
    public CIAPTargetProduct? premiumPassTargetProduct;

    /// <summary>Other products that belong to the pass, such as points.</summary>
    public List<string> acceptedProductIDs = [];

    public CIAPTargetProduct? PremiumPassTargetProduct => premiumPassTargetProduct;

    public bool AcceptProduct(Inventory.Product product) =>
        acceptedProductIDs.Contains(product.id) || premiumPassTargetProduct?.ProductID == product.id;
}
