using Brackwen;
using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.OrderFeature;
using Brackwen.PrestigeFeature;
using Brackwen.TransportFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>Ends the lesson of the workshop's orders for players who have found out by themselves.</summary>
public sealed class TutorialSupport_AutoCompleteWorkshopOrderTutorial : AssetContentSaveless
{
    [Needed] public TutorialStep tutorialStep = null!;

    protected override void DoResume()
    {
        base.DoResume();
        GameServices.BroadcastService.Register<OrderBroadcastData_Accept>(OnAccepted);
        TryComplete();
    }

    protected override void DoPause()
    {
        base.DoPause();
        GameServices.BroadcastService.Unregister<OrderBroadcastData_Accept>(OnAccepted);
    }

    private void OnAccepted(OrderBroadcastData_Accept accepted) => TryComplete();

    private void TryComplete()
    {
        if (tutorialStep.IsCompleted || Universe?.MainWorld?.OrderManager is not { } orders) return;
        if (orders.ListModule.AcceptedOrders.Any(static order => order.IsForConstruction)) tutorialStep.ForceComplete();
    }
}

/// <summary>Whoever is asked to upgrade a machine can pay for it.</summary>
public sealed class TutorialSupport_EnsureMachineUpgradeCosts_CashIncome : AssetContentSaveless
{
    [Needed] public MachineDataCSO targetMachine = null!;
    [Needed] public TutorialPhase tutPhase = null!;

    protected override void DoBegin()
    {
        base.DoBegin();
        tutPhase.OnShow += OnPhaseShow;
        targetMachine.UpgradeModule.OnUpgraded += OnUpgraded;
    }

    protected override void DoStop()
    {
        base.DoStop();
        tutPhase.OnShow -= OnPhaseShow;
        targetMachine.UpgradeModule.OnUpgraded -= OnUpgraded;
    }

    private void OnPhaseShow(TutorialPhase phase) => EnsureCosts();

    private void OnUpgraded(IMachineUpgradeModule module, MachineUpgradableObject upgraded)
    {
        if (tutPhase is { IsShowing: true, IsCompleted: false }) EnsureCosts();
    }

    private void EnsureCosts()
    {
        foreach (IResourceSpendable cost in targetMachine.UpgradeModule.CashIncomeUpgradable.UpgradeCosts.OfType<IResourceSpendable>())
            if (cost.Resource is ICurrency currency && cost.SpendAmount.Value > currency.Amount.Value)
                currency.AddAmount(cost.SpendAmount.Value - currency.Amount.Value);
    }
}

/// <summary>Whoever is asked to hire or train a manager has the cards for it. Views call it.</summary>
public sealed class TutorialSupport_EnsureSupervisorCard : AuthoredAsset
{
    [Needed] public Supervisor supervisor = null!;
    public int targetLevel = 1;

    public void AddCardIfNeeded()
    {
        if (supervisor.GrowthModule is not { } growth) return;
        if (!growth.Unlockable.IsAvailable.Value) growth.ManuallyAvailable();
        int level = (int)growth.ActualLevel.Value;
        if (level >= targetLevel) return;
        double needed = level == 0 && !growth.Config.autoUnlockOnCard ? 1 : 0;
        for (int i = Math.Max(level, 1); i < targetLevel; i++) needed += growth.UpgradeCardCalculator.Calculate(i - 1);
        double missing = needed - growth.CardResource.Amount.Value;
        if (missing <= 0) return;
        using (new ResourceContextual.AllScope("tutorial", null)) growth.CardResource.AddAmount(missing);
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
        if (!shouldAddResource || manager.OrNull()?.ResourceModule is not { } resources) return;
        resources.ChangeResourceAmount(ResourceType.Paint, targetPaintAmount, new("tutorial_support"));
        resources.ChangeResourceAmount(ResourceType.Nail, targetNailAmount, new("tutorial_support"));
    }
}

/// <summary>Who has learnt to order does not wait for the next customers.</summary>
public sealed class TutorialSupport_RefillOrdersOnTutorialComplete : AssetContentSaveless
{
    [Needed] public TutorialStep tutorialStep = null!;
    public List<Order2SlotWorker_OrderCooldown> slotWorkerCooldowns = [];

    protected override void DoResume()
    {
        base.DoResume();
        tutorialStep.OnComplete += OnComplete;
    }

    protected override void DoPause()
    {
        base.DoPause();
        tutorialStep.OnComplete -= OnComplete;
    }

    private void OnComplete(TutorialStep step)
    {
        foreach (Order2SlotWorker_OrderCooldown cooldown in slotWorkerCooldowns)
            if (cooldown.slot.Order == null) cooldown.ForceStopCooldown();
    }
}

/// <summary>Lets lessons begin anew in every factory, and says when the next factory can be paid for.</summary>
public sealed class TutorialSupport_RepeatableFactoryTutorial : AssetContentSaveless
{
    public List<TutorialStep> tutorialSteps = [];
    [Needed] public PrestigeContainer prestigeContainer = null!;
    [Needed] public VariableBoolCSO prestigeAffordability = null!;

    private bool CanPrestige =>
        World != null && prestigeContainer.Get(World.PrestigeIndex + 1)?.SpendableConsumer.CanSpendAll.Value == true;

    protected override void DoBegin()
    {
        base.DoBegin();
        if (World != null) World.OnAfterPrestige += OnAfterPrestige;
        foreach (Prestige prestige in prestigeContainer.Prestiges) prestige.SpendableConsumer.CanSpendAll.OnValueChanged += OnCanSpendChanged;
        Refresh();
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        Refresh();
    }

    protected override void DoStop()
    {
        base.DoStop();
        if (World != null) World.OnAfterPrestige -= OnAfterPrestige;
        foreach (Prestige prestige in prestigeContainer.Prestiges) prestige.SpendableConsumer.CanSpendAll.OnValueChanged -= OnCanSpendChanged;
    }

    // Once the player has seen that it is possible, spending does not take it back.
    private void OnCanSpendChanged()
    {
        if (CanPrestige) Refresh();
    }

    private void OnAfterPrestige()
    {
        Refresh();
        foreach (TutorialStep step in tutorialSteps) step.ManualResetStep();
        TutorialManager.Instance?.CheckShowAny();
    }

    private void Refresh() => prestigeAffordability.SetCurrentValue(CanPrestige);
}

/// <summary>A lesson that was left half-way begins anew when its subject comes up again.</summary>
public sealed class IncompleteTutorialStepResetter : AssetContentSaveless
{
    [Needed] public BoolCSO resetCondition = null!;
    [Needed] public TutorialStep tutorialStep = null!;

    protected override void DoResume()
    {
        base.DoResume();
        resetCondition.OnValueChanged += TryReset;
        TryReset();
    }

    protected override void DoPause()
    {
        base.DoPause();
        resetCondition.OnValueChanged -= TryReset;
    }

    private void TryReset()
    {
        if (resetCondition.Value && tutorialStep is { IsShowing: true, HasCompleted: false }) tutorialStep.ManualResetStep();
    }
}

/// <summary>Whoever is asked to rent can pay for it, or gets the money back and ends the rent.</summary>
public sealed class TutorialSupport_HandleRentingOperationRentCost : AssetContent
{
    [Needed] public Transport2RentingOperation rentingOperation = null!;
    [Needed] public TutorialPhase tutPhase = null!;
    public Modes mode;

    private const string CompensatedKey = "CompensatedForCost";

    private bool _compensatedForCost;

    public enum Modes { CompensateCost = 0, RefundCostAndForceCooldownRenting = 1 }

    protected override void DoReset()
    {
        base.DoReset();
        _compensatedForCost = false;
    }

    protected override void DoResume()
    {
        base.DoResume();
        tutPhase.OnShow += OnPhaseShow;
        // It may have begun to show before.
        if (tutPhase.IsShowing) OnPhaseShow(tutPhase);
    }

    protected override void DoPause()
    {
        base.DoPause();
        tutPhase.OnShow -= OnPhaseShow;
    }

    protected override void DoSave(PersistentData data) => data.Set(CompensatedKey, _compensatedForCost);

    protected override void DoLoad(PersistentData data) => _compensatedForCost = data.Get(CompensatedKey, false);

    private void OnPhaseShow(TutorialPhase phase)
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
            PayBack();
            GameServices.SaveLoadService.RequestSave(SaveRequestSource.ForTutorial);
        }
    }

    private void PayBack()
    {
        using (new ResourceContextual.AllScope("tutorial_ensure_diamond_temporary_forklift", null))
        {
            foreach (IResourceSpendable cost in rentingOperation.RentingCostConsumer!.Spendables.OfType<IResourceSpendable>())
                if (cost.Resource is ICurrency currency) currency.AddAmount(cost.SpendAmount.Value);
        }
    }
}

/// <summary>What can be borrowed is offered just now, or is here.</summary>
public sealed class RentingStateCSO : BoolCSO
{
    [Needed] public Transport2RentingOperationTimeModule timeModule = null!;
    public Transport2RentingOperationTimeModule.States state;

    public override bool Value => timeModule.State == state;

    protected override bool DoHasPersistentData => false;

    protected override void DoResume()
    {
        base.DoResume();
        timeModule.OnStateChanged += OnStateChanged;
    }

    protected override void DoPause()
    {
        base.DoPause();
        timeModule.OnStateChanged -= OnStateChanged;
    }

    private void OnStateChanged(Transport2RentingOperationTimeModule module) => InvokeValueChanged();
}
