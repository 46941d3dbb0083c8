using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Engine;
using KZRA.Core;
using PowerUp_2024;

namespace Brackwen.OrderFeature;

/// <summary>Finds for a place a customer who wants something that no other place has an order for.</summary>
public sealed class Order2Generator_SawmillDefault : Order2Generator
{
    [Needed] public Order2Manager orderManager = null!;

    /// <summary>Orders count as if it did not run.</summary>
    public PowerUpCSO? powerUpX2Speed;

    public OrderGeneratorConfig.FirstOrderConfig firstOrderConfig = new();

    /// <summary>How often a special order comes, and how often to those who have subscribed.</summary>
    public OrderGeneratorConfig.SpecialConfig? specialConfig, specialConfigSubscribed;

    [Needed] public Order2GeneratorSupport_ProductConfigSet productConfigSet = null!;
    [Needed] public SpecialOrderTracker specialOrderTracker = null!;
    [Needed] public SmallOrderTracker smallOrderTracker = null!;

    /// <summary>What the workshop may get.</summary>
    public List<OrderGeneratorConfig.OrderResourceEntry> resourceEntries = [];

    public OrderGeneratorConfig.RequireBalanceConfig requireBalanceConfig = new();
    public OrderGeneratorConfig.RewardBalanceConfig rewardBalanceConfig = new();

    private const float EvenChance = 0.5f;
    private const double SupposedPerMinute = 1;

    /// <summary>The number of places from which on two orders at a time may bring materials.</summary>
    private const int PlacesForTwoResources = 4;

    [Reset] private OrderGeneratorHelper_ForBAndC? _helper;

    private OrderGeneratorHelper_ForBAndC Helper => _helper ??= new(World, requireBalanceConfig, rewardBalanceConfig);

    private IReadOnlyList<IOrder2Slot> Slots => orderManager.SlotModule.SawmillOrderSlots;

    private IEnumerable<Order> SlotOrders => Slots.Select(static slot => slot.Order).OfType<Order>();

    protected override Order? DoGenerateOrder(IOrder2GenerateParams generateParams, IOrder2Slot slot)
    {
        OrderMarket market = new(World);
        market.SupposeProduction(SupposedPerMinute / 60);
        if (market.IsEmpty)
        {
            Logger.Error<Order2Generator_SawmillDefault>("No production. Can not generate order.");
            return null;
        }
        bool isFirst = World.Statistics.TotalOrderAccepted == 0, isScraping = false;
        PackageMapping? product = isFirst ? market.FindProduct(firstOrderConfig.packageType)
            : PickNextPackageMapping(market, Math.Max(0, Slots.ToList().IndexOf(slot)), out isScraping);
        if (product == null) return null;

        Order order = generateParams.SpawnOrderFunc();
        (order.quantity, order.quality) = (Order.QuantityType.Unused, Order.QualityType.Unused);
        order.isSpecial = IsSpecialDue();
        order.product = product;
        if (isFirst) order.amount = firstOrderConfig.amount;
        else SetDifficultyAndAmount(order, market, isScraping);
        order.baseValue = orderManager.GetBaseValue(order, market);
        order.valueMult = (productConfigSet.Find(product)?.GetDifficulty(order.difficulty)?.valueMultiplierRange.Rnd ?? 1)
            * orderManager.GetValueMultFinal();
        SetRewards(order);
        order.Customer = PickCustomer(order.isSpecial);
        orderManager.InterceptNew([order]);
        return order;
    }

    /// <summary>Whether the next order is a special one. There is never more than one at a time.</summary>
    private bool IsSpecialDue() => !SlotOrders.Any(static order => order.isSpecial)
        && SpecialOrderPacing.Choose(specialConfig, specialConfigSubscribed) is { } pacing
        && pacing.Decide(specialOrderTracker.SinceLastSpecialOrder, isFirstFree: false);

    /// <param name="isScraping">The product is left over from machines that make something else now.</param>
    private PackageMapping? PickNextPackageMapping(OrderMarket market, int slotIndex, out bool isScraping)
    {
        isScraping = false;
        if (requireBalanceConfig.requirementMachineLineConfigs.FindLast(config => config.minOrderSlotIndex <= slotIndex) is { } requirement)
            return GetProductOfLine(requirement.GetRandomMachineSlotLineIndex());
        HashSet<PackageMapping?> ordered = [.. SlotOrders.Where(static order => !order.IsFulfilled).Select(static order => order.product)];
        PackageMapping[] produced = [.. market.Machines.Select(static machine => machine.ProductionModule.ProductionPackageMapping)
            .OfType<PackageMapping>().Distinct()];
        PackageMapping[] leftOver = [.. market.Stock.Keys.Except(produced).Where(product => !ordered.Contains(product))];
        isScraping = leftOver.Length > 0;
        if (isScraping) return leftOver.GetRandom();
        PackageMapping[] all = [.. produced.Union(market.Stock.Keys)], free = [.. all.Where(product => !ordered.Contains(product))];
        return (free.Length > 0 ? free : produced.Length > 0 ? produced : all).GetRandom();
    }

    /// <summary>What comes out at the end of it. Null if it has no machine yet.</summary>
    private PackageMapping? GetProductOfLine(int index)
    {
        IMachineSlotLine[] lines = [.. World.ContentReferencing.MachineSystem.GetSlotLines_InChainArea()
            .Where(static line => line.MachineSlots.Any(static place => place.AssociationModule.Machine != null))];
        if (lines.Length == 0) return null;
        IMachineSlotLine line = lines[index < lines.Length ? index : 0];
        return line.MachineSlots.Select(static place => place.AssociationModule.Machine)
            .LastOrDefault(static machine => machine?.UnlockModule.IsUnlocked.Value == true)?.ProductionModule.ProductionPackageMapping;
    }

    private void SetDifficultyAndAmount(Order order, OrderMarket market, bool isScraping)
    {
        PackageMapping product = order.product!;
        if (isScraping)
        {
            (order.difficulty, order.amount) = (OrderDifficulty.Medium, market.GetStock(product));
            return;
        }
        double perMinute = market.GetProduction(product) * 60;
        Order2GeneratorSupport_ProductConfig? config = productConfigSet.Find(product);
        order.difficulty = IsHardDue(config, product, market.GetStock(product), perMinute) ? OrderDifficulty.Hard
            : config?.cantHaveEasyOrder != true && GameRandom.Value < EvenChance ? OrderDifficulty.Easy
            : OrderDifficulty.Medium;
        bool isBoosted = powerUpX2Speed?.PowerUpPlayer.IsPlaying == true;
        order.amount = Helper.CalculateOrderAmount(order, perMinute, isBoosted);
    }

    private bool IsHardDue(Order2GeneratorSupport_ProductConfig? config, PackageMapping product, int stock, double perMinute)
    {
        if (config == null || SlotOrders.Any(order => order.difficulty == OrderDifficulty.Hard && order.product == product)) return false;
        double volume = product.GetBaseVolumeCost();
        return (volume * stock >= config.hardOrderRequirementConfig.minPackageStoredInVolume && stock > 0
                || volume * perMinute >= config.hardOrderRequirementConfig.minPackageProductivityInVolume && perMinute > 0)
            && (!smallOrderTracker.SmallOrderCounts.TryGetValue(product.AccessKey, out int small)
                || small >= config.smallOrderBetweenHardOrder);
    }

    private void SetRewards(Order order)
    {
        order.OverrideBizPoints = 0;
        order.resourceRewards = [];
        bool isFirstFactory = World.PrestigeIndex == 0;
        if (!isFirstFactory && order.isSpecial) return;
        if (!isFirstFactory && MayBringResource() && PickResource() is { } resource)
        {
            double amount = Helper.SetupRewards_CalculateRewardFinalAmount(order, ResourceTypeUtils.ToRewardType(resource), rounded: true);
            order.resourceRewards.Add(new(resource, Math.Round(amount)));
        }
        else order.OverrideBizPoints = Helper.CalculateFinalBizpointReward(order) is > 0 and int points ? points : null;
    }

    private bool MayBringResource()
    {
        int bringing = SlotOrders.Count(static order => order.resourceRewards.Count > 0);
        int open = Slots.Count(static slot => slot.Unlockable.IsUnlocked.Value);
        return bringing == 0
            || bringing == 1 && (open > PlacesForTwoResources || open == PlacesForTwoResources && GameRandom.Value < EvenChance);
    }

    /// <summary>Null if the workshop needs nothing.</summary>
    private ResourceType? PickResource()
    {
        if (World.ConstructionManager is not { SiteModule.IsOperating: true, ResourceModule: { } resources }) return null;
        List<OrderGeneratorConfig.OrderResourceEntry> wanted = resourceEntries.FindAll(entry =>
            resources.IsResourceActive(entry.resourceType) && !resources.IsResourceFull(entry.resourceType));
        return wanted.Count == 0 ? null : ProbabilityUtils.GetWeightedRandom(wanted, static entry => entry.weight).resourceType;
    }

    /// <summary>Somebody who has no order here yet, if there is anyone.</summary>
    private Customer? PickCustomer(bool isSpecial)
    {
        CustomerConfig config = CustomerConfig.Instance;
        if (isSpecial) return config.customers.FindAll(static customer => customer.isVip && !customer.forConstruction).GetRandom();
        Customer[] all = [.. config.OrdinaryCustomers];
        Customer[] free = [.. all.Except(SlotOrders.Select(static order => order.Customer).OfType<Customer>())];
        return (free.Length > 0 ? free : all).GetRandom();
    }
}
