using Brackwen;
using Brackwen.OrderFeature;
using Brackwen.StatisticsFeature;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using static Brackwen.StatisticsFeature.WorldStatistic;

/// <summary>Someone wants a house. Some are in a hurry, and pay more for it.</summary>
public sealed partial class ConstructionOrder(ConstructionManager manager, Blueprint blueprint)
{
    public CallbackList<ConstructionOrder> OnStateChanged { get; set; } = new();

    /// <summary>Names it in saves.</summary>
    [field: Saved("GUID", Always = true)] public string GUID { get; private set; } = Guid.NewGuid().ToString();

    public ConstructionManager Manager => manager;

    public Blueprint Blueprint { get; private set; } = blueprint;

    public Customer? Customer { get; set; }

    /// <summary>What other features add to the reward.</summary>
    public OrderCustomRewardHandler CustomRewardHandler { get; } = new();

    [field: Saved("IsAccepted")] public bool IsAccepted { get; private set; }
    [field: Saved("IsRejected")] public bool IsRejected { get; private set; }
    [field: Saved("IsCanceled")] public bool IsCanceled { get; private set; }

    /// <summary>The house is on its way.</summary>
    [field: Saved("IsCompleted")] public bool IsCompleted { get; private set; }

    /// <summary>The rewards are given.</summary>
    [field: Saved("IsClaimed")] public bool IsClaimed { get; private set; }

    /// <summary>The player has neither accepted nor turned it down.</summary>
    public bool IsPending => !IsAccepted && !IsRejected;

    public bool IsUnderWay => IsAccepted && !IsRejected && !IsCanceled && !IsCompleted && !IsClaimed;

    /// <summary>The customer is in a hurry.</summary>
    [field: Saved("IsFlash")] public bool IsFlash { get; private set; }

    /// <summary>The order was not done fast enough.</summary>
    [field: Saved("IsFlashTimeUp")] public bool IsFlashTimeUp { get; private set; }

    /// <summary>A hasty customer waits from the moment on when the player has seen him.</summary>
    [field: Saved("HasSeenFlash")] public bool HasSeenFlash { get; private set; }

    /// <summary>First orders are done sooner.</summary>
    [field: Saved("InitialDurationMult", Always = true)] public double InitialDurationMult { get; set; } = 1;

    /// <summary>Seconds, in place of those of the plan.</summary>
    public double? OverrideFlashTimeLimit { get; set; }

    public double FlashTimeLimit => OverrideFlashTimeLimit ?? Blueprint.info.flashTimeLimit;

    /// <summary>Seconds until it is too late.</summary>
    public double FlashRemainTime => Math.Max(0, FlashTimeLimit - (IsAccepted ? Now - _acceptTime : 0));

    /// <summary>Seconds until the customer thinks better of the hurry.</summary>
    public double FlashPendingTime => Math.Max(0, _flashPendingEndTime - Now);

    public double ActualTotalDuration => Blueprint.GetActualTotalDuration() * InitialDurationMult;

    /// <summary>What is being built for it.</summary>
    public Construction? Construction => manager.ConstructionsModule.Constructions.FirstOrDefault(construction => construction.Order == this);

    /// <summary>The player may be helped with materials.</summary>
    public bool AllowResourceOffer => IsUnderWay && !IsFlashTimeUp && Construction?.IsCompleted != true
        && (IsFlash || _resourceOfferDraw <= manager.orders.resourceOfferChance && Blueprint != manager.Blueprints.FirstBlueprint);

    /// <summary>What the customer says. It stays the same as long as the order is there.</summary>
    public string CustomerSpeech => IsFlash && IsFlashTimeUp ? T._("Customer/Flash Construction Speech - Too Bad")
        : Customer?.speeches.MinBy(speech => StringUtils.FastHash(speech + GUID)) is { } speech ? T._(speech) : "";

    private static double Now => GameplayStatics.CurrentTime;

    public void Accept()
    {
        if (!IsPending) return;
        IsAccepted = true;
        _acceptTime = Now;
        manager.OrderModule.OnOrderAccepted(this);
        Count(ConstructionOrderAccepted, FlashConstructionOrderAccepted);
        OnStateChanged.Invoke(this);
        SaveLoadStatics.RequestSave(SaveRequestSource.AcceptWSOrder);
        Broadcast(ConstructionOrderBroadcastType.Accepted);
    }

    public void Reject()
    {
        if (!IsPending) return;
        IsRejected = true;
        Finish();
        OnStateChanged.Invoke(this);
    }

    /// <summary>Cancels the order. What was built and paid for it is lost.</summary>
    public void Cancel()
    {
        if (!IsUnderWay) return;
        IsCanceled = true;
        Finish();
        OnStateChanged.Invoke(this);
        SaveLoadStatics.RequestSave(SaveRequestSource.CancelWSOrder);
    }

    public void Complete()
    {
        if (!IsUnderWay) return;
        IsCompleted = true;
        Count(ConstructionOrderCompleted, FlashConstructionOrderCompleted);
        OnStateChanged.Invoke(this);
    }

    /// <summary>Gives the rewards. Does nothing the second time.</summary>
    public void Claim()
    {
        if (IsClaimed) return;
        IsClaimed = true;
        using (new ResourceContextual.AllScope("workshop_order", null)) GiveRewards();
        Count(ConstructionOrderClaimed, FlashConstructionOrderClaimed);
        Finish();
        OnStateChanged.Invoke(this);
        UniversalActionManager.BroadcastUniversal(new ClaimWorkshopOrderAction(this, manager.World));
        SaveLoadStatics.RequestSave(SaveRequestSource.ClaimWSOrder);
    }

    /// <summary>Makes a hurried order of it, before anyone has seen it.</summary>
    internal void MakeFlash(Customer? customer) => (IsFlash, Customer) = (true, customer);

    internal void SetBlueprint(Blueprint other)
    {
        Blueprint = other;
        DrawDiamonds();
    }

    public void SetHasSeenFlash()
    {
        if (!IsFlash || HasSeenFlash) return;
        HasSeenFlash = true;
        _flashPendingEndTime = Now + manager.orders.flashPendingTime;
        OnStateChanged.Invoke(this);
    }

    /// <summary>Hasty customers calm down if nobody takes their order, and are disappointed if it is not done in time.</summary>
    internal void Update()
    {
        // When the order came, nobody may have known yet what the factory earns.
        if (_baseEarning <= 0) _baseEarning = manager.World.GetTimeTravelEarning();
        if (!IsFlash) return;
        if (IsPending && HasSeenFlash && FlashPendingTime <= 0)
        {
            IsFlash = false;
            Customer = manager.OrderModule.PickOtherCustomer();
            OnStateChanged.Invoke(this);
        }
        else if (IsUnderWay && !IsFlashTimeUp && FlashRemainTime <= 0
            && Construction is { } construction && construction.Parts.Exists(IsLate))
        {
            IsFlashTimeUp = true;
            Finish();
            OnStateChanged.Invoke(this);
        }
    }

    private bool IsLate(ConstructionPart part) => !part.HasCompleted || part.CompleteTime > _acceptTime + FlashTimeLimit;

    private void Finish()
    {
        manager.OrderModule.OnOrderFinished(this);
        Broadcast(ConstructionOrderBroadcastType.Finished);
    }

    private void Count(WorldStatistic statistic, WorldStatistic ifFlash)
    {
        manager.World.Statistics.Count(statistic);
        if (IsFlash) manager.World.Statistics.Count(ifFlash);
    }

    private void Broadcast(ConstructionOrderBroadcastType type) =>
        manager.GameServices.BroadcastService.Broadcast(new BroadcastData_ConstructionOrderStatus(this, type));
}

public enum ConstructionOrderBroadcastType { Accepted = 1, Finished = 10 }

/// <summary>The player took an order of the workshop, or it is over for whatever reason.</summary>
public readonly record struct BroadcastData_ConstructionOrderStatus(ConstructionOrder ConstructionOrder, ConstructionOrderBroadcastType BroadcastType)
    : IBroadcastData;
