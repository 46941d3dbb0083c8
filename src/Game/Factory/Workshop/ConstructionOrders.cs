using Brackwen.OrderFeature;
using Brackwen.StatisticsFeature;
using Engine;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow;

/// <summary>How often and how well customers of a workshop order.</summary>
public sealed class ConstructionModule_OrderConfig
{
    /// <summary>How much two offers of the same house can differ.</summary>
    public RangeFloat orderCashMultRange = new(0.9f, 1.1f);

    /// <summary>The number of orders after which hasty customers come by chance.</summary>
    public int flashStartAfterOrders = 2;

    /// <summary>Seconds that they wait for an answer.</summary>
    public double flashPendingTime = 300;

    public double flashOrderRewardMult = 2;
    public float flashChance = 0.2f;

    /// <summary>What they pay like everyone else.</summary>
    public List<RewardType> excludedFromFlashRewardMult = [];

    /// <summary>Seconds that the very first order takes, and the first one of a hasty customer.</summary>
    public double firstDuration = 300, firstFlashDuration = 600;

    /// <summary>Seconds that the first hasty customer waits.</summary>
    public double firstFlashLimit = 10_800;

    /// <summary>After this many orders, one offer can be for a house whose plan the player does not have yet.</summary>
    public int lockedStartAfterOrders = 3;
    public float lockedChance = 0.3f;

    /// <summary>How likely it is that materials are offered for an order that is not urgent, from 0 to 1. For urgent ones they always are.</summary>
    public float resourceOfferChance = 0.75f;
}

/// <summary>The orders of a workshop: three offers, or the one that the player has accepted.</summary>
public sealed class ConstructionModule_Order(ConstructionManager manager) : DynamicConstructionModule(manager)
{
    private const string OrdersKey = "Orders";

    public CallbackList OnOrderListChanged { get; set; } = new();

    public CallbackList<ConstructionModule_Order> OnAnyOrderAccepted { get; set; } = new();

    /// <summary>Someone in a hurry has got the house, or has given up.</summary>
    public CallbackList OnFlashOrderFinished { get; set; } = new();

    /// <summary>Raised when nobody needs help with materials any more.</summary>
    public CallbackList OnResourceOfferEnded { get; set; } = new();

    public List<ConstructionOrder> Orders { get; } = [];

    public double FlashOrderRewardMult => Manager.Parameters.FlashOrderValueMult.Value * Config.flashOrderRewardMult;

    private ConstructionModule_OrderConfig Config => Manager.orders;

    private static IEnumerable<Customer> PatientCustomers =>
        CustomerConfig.Instance.customers.Where(static customer => customer is { forConstruction: true, IsFlash: false, isVip: false });

    /// <summary>New customers take the place of those who wait. Does nothing while an order is under way.</summary>
    public void RefreshOrders()
    {
        if (!Manager.SiteModule.IsSiteBuilt || Orders.Exists(static order => order.IsUnderWay)) return;
        Forget(static _ => true);
        double claimed = Count(WorldStatistic.ConstructionOrderClaimed);
        List<ConstructionOrder> offers = [];
        Offer(offers, [ConstructionSize.Small], 0, claimed);
        Offer(offers, [ConstructionSize.Medium, ConstructionSize.Large], 0, claimed);
        Offer(offers, [], claimed >= Config.lockedStartAfterOrders ? Config.lockedChance : 0, claimed);

        Customer[] customers = [.. PatientCustomers.RandomShuffle()!];
        for (int i = 0; i < offers.Count && customers.Length > 0; i++) offers[i].Customer = customers[i % customers.Length];
        if (claimed == 0 || claimed >= Config.flashStartAfterOrders && GameRandom.Value < Config.flashChance) MakeOneFlash(offers);
        foreach (IConstructionOrdersInterceptor interceptor in Manager.OrdersInterceptors) interceptor.InterceptNewOrders(ref offers);
        Orders.AddRange(offers);
        TellOfList();
    }

    /// <summary>A customer who has no order yet, if possible.</summary>
    public Customer? PickOtherCustomer() => PatientCustomers.Where(customer => !Orders.Exists(order => order.Customer == customer)).GetRandom()
        ?? PatientCustomers.GetRandom();

    internal void OfferWhenIdle()
    {
        if (Orders.Count == 0) RefreshOrders();
    }

    internal void Update()
    {
        for (int i = Orders.Count - 1; i >= 0; i--) Orders[i].Update();
    }

    internal void OnOrderAccepted(ConstructionOrder order)
    {
        Forget(other => other != order);
        Manager.ConstructionsModule.Begin(order);
        TellOfList();
        OnAnyOrderAccepted.Invoke(this);
    }

    internal void OnOrderFinished(ConstructionOrder order)
    {
        if (order.IsFlash) OnFlashOrderFinished.Invoke();
        OnResourceOfferEnded.Invoke();
    }

    internal override void Reset() => Forget(static _ => true);

    internal override void Start()
    {
        Forget(static order => order.IsClaimed || order.IsCanceled);
        OfferWhenIdle();
    }

    internal override void Save(PersistentData data) => PersistentDataHelper.SaveList(data, OrdersKey, Orders);

    internal override void Load(PersistentData data)
    {
        Reset();
        PersistentDataHelper.LoadList(data, OrdersKey, record =>
        {
            string? id = record.Get<string?>(ConstructionOrder.BlueprintKey);
            if (Manager.Blueprints.Find(id) is { } blueprint) Create(blueprint, Orders).LoadPersistentData(record);
            else Logger.Error<ConstructionModule_Order>("No blueprint ID {0} in {1}", id, Manager);
        });
    }

    private double Count(WorldStatistic statistic) => World.Statistics[statistic];

    private void Offer(List<ConstructionOrder> offers, ConstructionSize[] sizes, float lockedChance, double claimed)
    {
        if (PickBlueprint(sizes, lockedChance, offers) is not { } blueprint) return;
        ConstructionOrder order = Create(blueprint, offers);
        order.Draw();
        if (claimed == 0) SetDuration(order, Config.firstDuration);
    }

    private ConstructionOrder Create(Blueprint blueprint, List<ConstructionOrder> orders)
    {
        ConstructionOrder order = new(Manager, blueprint);
        order.OnStateChanged += OnOrderStateChanged;
        orders.Add(order);
        return order;
    }

    /// <summary>
    /// What fits best: first that nobody else wants it, then that the player could have the plan by now, then whether they have it, then that it was never
    /// built, so that nobody waits for days with a new plan, then the size.
    /// </summary>
    private Blueprint? PickBlueprint(ConstructionSize[] sizes, float lockedChance, List<ConstructionOrder> others)
    {
        bool wantsUnlocked = GameRandom.Value >= lockedChance;
        ConstructionSize? size = sizes.Length == 0 ? null : sizes.GetRandom<ConstructionSize>();
        return Manager.Blueprints.Blueprints.Where(static blueprint => !blueprint.info.excludeFromOrder)
            .GroupBy(blueprint => (
                IsTaken: others.Exists(other => other.Blueprint == blueprint),
                IsFar: !blueprint.IsInReach,
                IsOfOtherKind: blueprint.IsUnlocked != wantsUnlocked,
                IsKnown: blueprint is { IsUnlocked: true, IsFirstOrder: false },
                HasOtherSize: size != null && blueprint.info.size != size))
            .MinBy(static group => group.Key)?.ToArray().GetRandom<Blueprint>();
    }

    private void MakeOneFlash(List<ConstructionOrder> offers)
    {
        ConstructionOrder? order = offers.FindAll(static order => order.Blueprint.IsUnlocked).GetRandom<ConstructionOrder>();
        if (offers.Count > 0 && Count(WorldStatistic.FlashConstructionOrderClaimed) < 1 && Manager.Blueprints.FirstBlueprint is { } first)
        {
            order = offers.Find(other => other.Blueprint == first) ?? offers[0];
            order.SetBlueprint(first);
            order.OverrideFlashTimeLimit = Config.firstFlashLimit;
            SetDuration(order, Config.firstFlashDuration);
        }
        if (order == null) return;
        order.MakeFlash(CustomerConfig.Instance.GetFlashConstructionCustomer());
        offers.Remove(order);
        offers.Insert(0, order);
    }

    private static void SetDuration(ConstructionOrder order, double seconds)
    {
        if (order.Blueprint.TotalDuration > 0) order.InitialDurationMult = seconds / order.Blueprint.TotalDuration;
    }

    private void OnOrderStateChanged(ConstructionOrder changed)
    {
        if (Forget(static order => order.IsCanceled || order.IsClaimed) > 0) TellOfList();
        else Tell();
        // New customers come when the player has sent everyone away.
        if (!Orders.TrueForAll(static order => order.IsRejected)) return;
        Manager.ConstructionsModule.RemoveConstructions(static _ => true);
        RefreshOrders();
    }

    private int Forget(Predicate<ConstructionOrder> which)
    {
        foreach (ConstructionOrder order in Orders.FindAll(which)) order.OnStateChanged -= OnOrderStateChanged;
        return Orders.RemoveAll(which);
    }

    private void TellOfList()
    {
        OnOrderListChanged.Invoke();
        Tell();
    }

    private void Tell() => Manager.Tell(
        ConstructionManager.Category.ExpressOrder, ConstructionManager.Category.ActiveExpressOrder, ConstructionManager.Category.NeedResourceOffer);
}
