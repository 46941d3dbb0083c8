using Engine;

/// <summary>Opens the workshop, and takes its orders without a look at the customer.</summary>
public sealed class WorkshopBench : SceneComponent
{
    [Needed] public ConstructionManager workshop = null!;

    public void Open()
    {
        foreach (ConstructionSiteStage stage in workshop.site.Stages) stage.ForceComplete();
    }

    /// <summary>Accepts a waiting order, a flash order first.</summary>
    public void TakeOrder() => workshop.OrderModule.Orders.Where(static order => order.IsPending).MaxBy(static order => order.IsFlash)?.Accept();

    public void GiveUp() => workshop.OrderModule.Orders.FirstOrDefault(static order => order.IsUnderWay)?.Cancel();
}
