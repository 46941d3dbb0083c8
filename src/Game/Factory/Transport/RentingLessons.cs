using Brackwen;
using Brackwen.OrderFeature;
using Brackwen.TransportFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

/// <summary>Gives the player the cost of the rent that a lesson asks for, or gives it back and ends the rent.</summary>
public sealed class TutorialSupport_HandleRentingOperationRentCost : AssetContent
{
    [Needed] public Transport2RentingOperation rentingOperation = null!;
    [Needed] public TutorialPhase tutPhase = null!;
    public Modes mode;

    /// <summary>The lesson that offers it.</summary>
    public TutorialStep? tutorialStep;

    [Saved("CompensatedForCost")] private bool _compensatedForCost;

    public enum Modes { CompensateCost = 0, RefundCostAndForceCooldownRenting = 1 }

    protected override void DoBegin()
    {
        base.DoBegin();
        CountEarlierOffers();
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        CountEarlierOffers();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(tutPhase.OnShow, OnPhaseShow);
        // It may have begun to show before.
        if (tutPhase.IsShowing) OnPhaseShow();
    }

    private void CountEarlierOffers()
    {
        if (_compensatedForCost) tutorialStep?.EndIfUncounted();
    }

    private void OnPhaseShow()
    {
        if (mode == Modes.RefundCostAndForceCooldownRenting)
        {
            if (rentingOperation.TimeModule.State != Transport2RentingOperationTimeModule.States.Renting) return;
            PayBack();
            rentingOperation.TimeModule.ForceCooldown();
        }
        else if (!_compensatedForCost)
        {
            _compensatedForCost = true;
            NotificationDrawer.Current?.Show(string.Format(T._("Fleet/First rent"), PayBack()));
            GameServices.SaveLoadService.RequestSave(SaveRequestSource.ForTutorial);
        }
    }

    /// <returns>How much the player got.</returns>
    private double PayBack()
    {
        double sum = 0;
        using (new ResourceContextual.AllScope("tutorial_ensure_diamond_temporary_forklift", null))
        {
            foreach (IResourceSpendable cost in rentingOperation.RentingCostConsumer!.Spendables.OfType<IResourceSpendable>())
            {
                if (cost.Resource is not ICurrency currency) continue;
                currency.AddAmount(cost.SpendAmount.Value);
                sum += cost.SpendAmount.Value;
            }
        }
        return sum;
    }
}

/// <summary>What can be borrowed is offered just now, or is here.</summary>
public sealed class RentingStateCSO : BoolCSO
{
    [Needed] public Transport2RentingOperationTimeModule timeModule = null!;
    public Transport2RentingOperationTimeModule.States state;

    public override bool Value => timeModule.State == state;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(timeModule.OnStateChanged, InvokeValueChanged);
    }
}

/// <summary>Much of what a customer has ordered waits at the ramp: another forklift would help.</summary>
public sealed class GoodsWaitCSO : LookingBoolCSO
{
    /// <summary>So many packages.</summary>
    public int least = 6;

    protected override bool Calculate() =>
        World.OrderManager.ListModule.AllOrders.Any(order => order.IsActiveAndUnfulfilled && OrderUtils.CountInStock(order) >= least);
}
