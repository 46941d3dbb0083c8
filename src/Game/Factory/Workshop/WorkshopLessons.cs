using Brackwen.OrderFeature;
using Engine;
using GameFrameworkV1;

/// <summary>Ends the lesson of the workshop's orders for players who have found out by themselves.</summary>
public sealed class TutorialSupport_AutoCompleteWorkshopOrderTutorial : AssetContentSaveless
{
    [Needed] public TutorialStep tutorialStep = null!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.BroadcastService.News<OrderBroadcastData_Accept>(), TryComplete);
        TryComplete();
    }

    private void TryComplete()
    {
        if (tutorialStep.IsCompleted) return;
        if (Universe.MainWorld.OrderManager.ListModule.AcceptedOrders.Any(static order => order.IsForConstruction)) tutorialStep.ForceComplete();
    }
}

/// <summary>Gives the workshop what its first house needs, each time it is called.</summary>
public sealed class TutorialSupport_GiftWorkshopResource : AuthoredAsset
{
    public ConstructionManager? manager;
    public double targetPaintAmount, targetNailAmount;
    public bool shouldAddResource;

    public void SetShouldAddResource(bool value) => shouldAddResource = value;

    public void AddResourceIfNeeded()
    {
        if (!shouldAddResource || manager?.ResourceModule is not { } resources) return;
        resources.ChangeResourceAmount(ResourceType.Paint, targetPaintAmount, new("tutorial_support"));
        resources.ChangeResourceAmount(ResourceType.Nail, targetNailAmount, new("tutorial_support"));
    }
}
