using Brackwen.MachineFeatureV2;
using Engine;
using KZRA.Core;
using OstrelExtra;
using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>How often an offer holds a special order.</summary>
public abstract class SpecialOrderPacing
{
    public float chance = 0.15f;

    /// <summary>Offers since the last special one: before the first number there is no new one, from the second on the next is special.</summary>
    public int minSeparation = 2, maxSeparation = 7;

    /// <param name="sinceLast">Offers since the last special one.</param>
    /// <param name="isFirstFree">0 means that there was none yet: luck alone decides.</param>
    public bool Decide(int sinceLast, bool isFirstFree)
    {
        if (chance <= 0) return false;
        bool isLucky = GameRandom.Value <= chance;
        return isFirstFree && sinceLast < 1 ? isLucky : sinceLast >= minSeparation && (isLucky || sinceLast >= maxSeparation);
    }

    /// <summary>Subscribers have a pacing of their own.</summary>
    public static SpecialOrderPacing? Choose(SpecialOrderPacing? usual, SpecialOrderPacing? subscribed) =>
        Store.Instance.GetIsVIP() ? subscribed : usual;

    /// <summary>Decides and counts. Without a pacing nothing is special.</summary>
    public static bool Next(SpecialOrderPacing? usual, SpecialOrderPacing? subscribed, ref int sinceLast)
    {
        if (Choose(usual, subscribed) is not { } pacing) return false;
        bool isSpecial = pacing.Decide(sinceLast, isFirstFree: true);
        sinceLast = isSpecial ? 1 : sinceLast + 1;
        return isSpecial;
    }
}

/// <summary>What all offers of several orders have in common.</summary>
public static class OfferRules
{
    private static readonly Order.QuantityType[] Quantities = Enum.GetValues<Order.QuantityType>();
    private static readonly Order.QualityType[] Qualities = Enum.GetValues<Order.QualityType>();
    private static readonly Order.QualityType[] GoodQualities = Qualities[1..];

    /// <summary>Orders of any size and value that still ask for nothing. The first may be special.</summary>
    public static List<Order> Draw(int count, World world, bool hasSpecial, Func<Order> spawn)
    {
        Order.QuantityType[] quantities = DrawQuantities(count);
        Order.QualityType[] qualities = DrawQualities(count, world);
        List<Order> orders = [];
        for (int i = 0; i < count; i++)
        {
            Order order = spawn();
            order.isSpecial = i == 0 && hasSpecial;
            order.quantity = order.isSpecial ? Enlarge(quantities[i]) : quantities[i];
            order.quality = qualities[i];
            order.valueMult = DrawValueMult(order.Manager, order.quality);
            orders.Add(order);
        }
        return orders;
    }

    /// <summary>Draws how large the orders are. One of them is always large.</summary>
    private static Order.QuantityType[] DrawQuantities(int count)
    {
        Order.QuantityType[] drawn = new Order.QuantityType[count];
        for (int i = 0; i < count; i++) drawn[i] = Quantities.GetRandom();
        if (count > 0 && !drawn.Contains(Order.QuantityType.Plenty)) drawn[GameRandom.Range(0, count)] = Order.QuantityType.Plenty;
        return drawn;
    }

    /// <summary>One at least pays properly; to a beginner, all do.</summary>
    private static Order.QualityType[] DrawQualities(int count, World world)
    {
        Order.QualityType[] pool = IsEarlyGame(world) ? GoodQualities : Qualities, drawn = new Order.QualityType[count];
        for (int i = 0; i < count; i++) drawn[i] = pool.GetRandom();
        if (count > 0 && drawn.All(static quality => quality == Order.QualityType.Bad))
            drawn[GameRandom.Range(0, count)] = GoodQualities.GetRandom();
        return drawn;
    }

    /// <summary>Draws any value class, for what is offered alone.</summary>
    public static Order.QualityType DrawQuality() => Qualities.GetRandom();

    /// <summary>A special order is never small.</summary>
    private static Order.QuantityType Enlarge(Order.QuantityType quantity) => quantity != Order.QuantityType.Few ? quantity
        : GameRandom.Range(0, 2) == 0 ? Order.QuantityType.Average : Order.QuantityType.Plenty;

    /// <summary>How well an order of that class pays, with all that the player has done for it.</summary>
    public static double DrawValueMult(IOrderManager manager, Order.QualityType quality)
    {
        OrderConfig config = OrderConfig.Instance;
        RangeFloat range = quality switch
        {
            Order.QualityType.Good => config.vGood,
            Order.QualityType.Average => config.vAverage,
            Order.QualityType.Bad => config.vBad,
            _ => new(1, 1),
        };
        return range.Rnd * manager.GetValueMultFinal();
    }

    /// <summary>Nails or paint, whichever the workshop has room for; null if neither.</summary>
    public static ResourceType? DrawResource(bool canBeNails, bool canBePaint) => (canBeNails, canBePaint) switch
    {
        (true, true) => GameRandom.Value > 0.5f ? ResourceType.Nail : ResourceType.Paint,
        (true, false) => ResourceType.Nail,
        (false, true) => ResourceType.Paint,
        _ => null,
    };

    /// <summary>Orders that fill the ramp bring more materials.</summary>
    public static double GetResourceScaling(Order order, double capacity)
    {
        OrderConfig config = OrderConfig.Instance;
        double part = (order.product?.GetBaseVolumeCost() ?? 1) * order.amount / Math.Max(config.leastRamp, capacity);
        return config.materialBonuses.Find(bonus => part >= bonus.part)?.factor ?? 1;
    }

    /// <summary>Gives each order a customer who offers nothing else now, if there is one.</summary>
    public static void SetCustomers(IReadOnlyList<Order> orders, IOrderManager manager)
    {
        CustomerConfig config = CustomerConfig.Instance;
        Customer?[] present = [.. manager.GetOffers().Select(static order => order.Customer)];
        Customer[] ordinary = [.. (config.GetOrdinaryCustomers(manager.World).RandomShuffle() ?? []).OrderBy(present.Contains)];
        for (int i = 0; i < orders.Count; i++)
            orders[i].Customer = orders[i].isSpecial ? config.GetVIPCustomer() : ordinary.Length == 0 ? null : ordinary[i % ordinary.Length];
    }

    /// <summary>The player has just bought the first machines.</summary>
    private static bool IsEarlyGame(World world)
    {
        bool isFirst = true;
        foreach (IMachineGroupData group in world.ContentReferencing.MachineSystem.GetMachineGroups_InChainArea())
        {
            double level = group.ParametersModule.UnlockLevel.Value;
            if (isFirst ? level != 1 : level > 0) return false;
            isFirst = false;
        }
        return !isFirst;
    }
}
