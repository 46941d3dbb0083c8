using OstrelExtra.Composition;
using Varrow;

/// <summary>The season passes of the game.</summary>
public sealed class NewpassMainManager : ANewpassManager
{
    /// <summary>The managers of the passes beside the main one. A purchase goes to the first of them that wants it.</summary>
    public List<NewpassSubManager> subManagers = [];

    public static NewpassMainManager? Instance => Only<NewpassMainManager>();

    public IEnumerable<ANewpassManager> GetAllNewpassManagers => [this, .. subManagers];

    public override int GlobalTotalIterations => GetAllNewpassManagers.Sum(static manager => manager.TotalIterations);

    public override bool ShouldHandleProduct(Inventory.Product product) => true;

    public void HandlePremiumPurchased(Inventory.Product product) => FindBuyer(product).OnPremiumPurchased(product);

    public void HandlePassPointPurchased(Inventory.Product product, int points) => FindBuyer(product).OnPassPointPurchased(product, points);

    protected override IEnumerable<IComposable> GenerateChildren() => [.. base.GenerateChildren(), .. subManagers];

    /// <summary>The first season has a lesson.</summary>
    protected override void OnPassBegun(Newpass pass)
    {
        if (GlobalTotalIterations > 1) PopupQueuer.Instance.Queue<NewpassGreetingPopup>();
    }

    private ANewpassManager FindBuyer(Inventory.Product product) => subManagers.Find(manager => manager.ShouldHandleProduct(product)) ?? (ANewpassManager)this;
}

/// <summary>Runs passes beside the main one.</summary>
public sealed class NewpassSubManager : ANewpassManager
{
    public NewpassMainManager MainManager { get; private set; } = null!;

    public override int GlobalTotalIterations => MainManager.GlobalTotalIterations;

    public override bool ShouldHandleProduct(Inventory.Product product) => IAPConfig.AcceptProduct(product);

    protected override void OnParentSet() => MainManager = RequireNearestParent<NewpassMainManager>();
}
