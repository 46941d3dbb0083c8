namespace OstrelExtra.Composition;

/// <summary>Accepts orders of the workshop that had to be done fast.</summary>
public sealed class WorkshopOrderExpressFilterCSO : ActionFilterCSO
{
    protected override bool SelfAcceptAction(IAction action) => action is ClaimWorkshopOrderAction { Order.IsFlash: true };
}
