using Varrow;
using Varrow.Idle;

/// <summary>Calls the player to the workshop when something can be done there, and opens it.</summary>
public sealed class WorkshopNotification : AUINotification
{
    private ConstructionManager? _workshop;

    /// <summary>Something waits for the player, not the player for something.</summary>
    public bool ShouldShowNoti => _workshop is { SiteModule.IsAvailable: true } workshop && (workshop.site.CurrentStage is { } stage
        ? stage.IsBuildDone || !stage.IsStarted && stage.CanBuild
        : workshop.ConstructionsModule.Constructions.FirstOrDefault() is not { } house || house.IsCompleted
            || house is { BuildingPart: null, NextPart: { } next } && workshop.ResourceModule.HasEnoughResource(next.GetCosts())
            || workshop.blueprints.Blueprints.Any(static plan => plan.CanUnlockOrUpgrade));

    public void OpenWorkshop()
    {
        if (_workshop is { SiteModule.IsSiteBuilt: false }) PopupController.Instance?.Show<ConstructionSitePopup>(data: _workshop.site);
        else PopupController.Instance?.Show<ConstructionMainPopup>(data: _workshop);
    }

    protected override void OnWorldSet() => _workshop = World?.ConstructionManager;

    protected override void ResetListeners(bool remove, bool add)
    {
        if (_workshop is not { } workshop) return;
        if (remove)
        {
            workshop.site.OnStatusChanged -= RebindAll;
            workshop.OnAnyBlueprintChanged -= RebindAll;
            workshop.OrderModule.OnOrderListChanged -= RebindAll;
            workshop.ConstructionsModule.OnConstructionStateChanged -= OnStateChanged;
            workshop.ResourceModule.OnResourceChanged -= OnResourceChanged;
        }
        if (add)
        {
            workshop.site.OnStatusChanged += RebindAll;
            workshop.OnAnyBlueprintChanged += RebindAll;
            workshop.OrderModule.OnOrderListChanged += RebindAll;
            workshop.ConstructionsModule.OnConstructionStateChanged += OnStateChanged;
            workshop.ResourceModule.OnResourceChanged += OnResourceChanged;
        }
    }

    private void OnStateChanged(Construction house) => RebindAll();

    private void OnResourceChanged(ResourceType type, double amount) => RebindAll();
}
