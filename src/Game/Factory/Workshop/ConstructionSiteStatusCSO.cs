namespace OstrelExtra.Composition;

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

    private ConstructionModule_ConstructionSite? Site => World.ConstructionManager?.SiteModule;

    protected override bool Calculate() => Site is { } site && status switch
    {
        Status.IsAvailable => site.IsAvailable,
        Status.IsSiteBuilt => site.IsSiteBuilt,
        Status.IsOperating => site.IsOperating,
        _ => false,
    };

    protected override void Follow() => Listen(Site?.OnSiteStatusChanged, Refresh);
}
