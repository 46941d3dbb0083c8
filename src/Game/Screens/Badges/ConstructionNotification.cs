using Varrow;
using Varrow.Idle;

/// <summary>The badge of the workshop: something is done, else something can be built, else customers ask.</summary>
public sealed class ConstructionNotification : AUINotification
{
    private static readonly string[] Filters = ["default", "dynamic", "interval"];

    /// <summary>The badge of the workshop's managers, which counts here too.</summary>
    public SupervisorButtonNoti? supervisorNoti;

    public override IReadOnlyList<string> BindingFilters => Filters;

    /// <summary>Many sources often tell of changes together.</summary>
    public bool RecalcQueued { get; private set; }

    public bool ShowCompleted { get; private set; }

    public bool ShowBuildable { get; private set; }

    public bool ShowPendings { get; private set; }

    public int PendingCount { get; private set; }

    private ConstructionManager? Workshop => World?.ConstructionManager;

    public void QueueRecalc() => RecalcQueued = true;

    /// <summary>Opens the workshop, or its place until that is built.</summary>
    public void OpenWorkshop()
    {
        if (Workshop is { SiteModule.IsSiteBuilt: false } workshop) PopupController.Open<ConstructionSitePopup>(workshop.site);
        else PopupController.Open<ConstructionMainPopup>(Workshop);
    }

    protected override void OnUpdate()
    {
        if (!RecalcQueued) return;
        Recalc();
        RebindAll();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        supervisorNoti?.DataChanged += OnStaffChanged;
        this.EndWith(() => supervisorNoti?.DataChanged -= OnStaffChanged);
    }

    protected override void OnWorldSet() => Recalc();

    protected override void Follow(World world, Listening listening)
    {
        if (Workshop is not { } workshop) return;
        listening.Begin(world.AmountOf(Currency.BizPoint), QueueRecalc);
        listening.Begin(world.AmountOf(Currency.Reputation), QueueRecalc);
        listening.Begin(workshop.OnAnyBlueprintChanged, QueueRecalc);
        listening.Begin(workshop.OrderModule.OnOrderListChanged, QueueRecalc);
        listening.Begin(workshop.ResourceModule.OnResourceChanged, QueueRecalc);
        listening.Begin(workshop.ConstructionsModule.OnConstructionStateChanged, QueueRecalc);
        listening.Begin(workshop.SiteModule.OnSiteChanged, QueueRecalc);
        listening.Begin(workshop.SiteModule.OnSiteStatusChanged, QueueRecalc);
        listening.Begin(workshop.Supervisor_Resource?.GrowthModule.Levelable.LevelIndex, QueueRecalc);
    }

    private void OnStaffChanged(IDataProvider provider, int mask, object? data) => QueueRecalc();

    private void Recalc()
    {
        RecalcQueued = ShowCompleted = ShowBuildable = ShowPendings = false;
        if (Workshop is not { SiteModule.IsAvailable: true } workshop) return;
        if (workshop.SiteModule.IsSiteBuilt)
        {
            PendingCount = workshop.OrderModule.Orders.Count(static order => order.IsPending);
            ShowCompleted = workshop.ConstructionsModule.Constructions.Any(static construction => construction.IsCompleted)
                || workshop.OrderModule.Orders.Exists(static order => order.IsCompleted);
            ShowBuildable = CanBuildNext(workshop) || workshop.Blueprints.Blueprints.Any(static blueprint => blueprint.CanUnlockOrUpgrade);
        }
        else if (workshop.SiteModule.Site.CurrentStage is { } stage)
        {
            PendingCount = 0;
            ShowCompleted = stage is { IsBuildDone: true, IsCompleted: false };
            ShowBuildable = stage is { IsStarted: false, IsBuildDone: false } && workshop.ResourceModule.HasEnoughResource(stage.BuildCosts);
        }
        ShowBuildable = !ShowCompleted && (ShowBuildable || supervisorNoti?.ShouldShowNoti == true);
        ShowPendings = !ShowCompleted && !ShowBuildable && PendingCount > 0;
    }

    private static bool CanBuildNext(ConstructionManager workshop) =>
        workshop.ConstructionsModule.Constructions is [{ BuildingPart: null, NextPart: { } next }, ..]
        && workshop.ResourceModule.HasEnoughResource(next.GetCosts());
}
