using Engine;
using OstrelExtra;

namespace Brackwen.OrderFeature;

/// <summary>How much orders ask for and pay, where no product says so itself.</summary>
public sealed class OrderConfig : AuthoredAsset
{
    [RunState] private static OrderConfig? _instance;

    /// <summary>Packages in a minute; a factory that makes no more is asked for minutes of its work.</summary>
    public float lowProductivityThreshold = 30;

    public QuantityConfig qFew = new(), qAverage = new(), qPlenty = new();

    /// <summary>Times the value of the goods.</summary>
    public RangeFloat vBad = new(0.65f, 0.8f), vAverage = new(0.95f, 1.05f), vGood = new(1.1f, 1.2f);

    /// <summary>Multiply the coins: of special orders, which also bring a chest, and for players without advertisements.</summary>
    public double specialFactor = 1 / 3f, adFreeFactor = 1.5;

    /// <summary>Multiplies the minutes of work that an order asks for; drawn anew for each order.</summary>
    public RangeFloat stretch = new(1, 1.3f);

    /// <summary>Multiplies the business points of orders in the main world.</summary>
    public double mainWorldBizPointFactor = 0.75;

    /// <summary>How much of the business points that managers and the village add is paid out, from 0 to 1.</summary>
    public double addedBizPointPart = 1 / 5.0;

    /// <summary>How much of the older bonuses counts, from 0 to 1: of those for better pay, for larger orders and for shorter waits.</summary>
    public double oldValuePart = 1 / 5.0, oldSizePart = 1 / 5.0, oldWaitPart = 1 / 4.0;

    /// <summary>The part of the pause between two skips of the wait for orders that each level of the manager who draws customers saves.</summary>
    public double skipPausePerLevel = 0.09;

    /// <summary>Seconds; for a shorter wait no video is offered.</summary>
    public double shortestSkippedWait = 30;

    /// <summary>Seconds after which the player may give up an order that is still under way.</summary>
    public double slowSeconds = 180;

    /// <summary>How many orders a new player gets without offers of videos.</summary>
    public int ordersWithoutVideos = 3;

    /// <summary>Multiplies what is asked for while machines work twice as fast, in the first factory.</summary>
    public double boostedFactor = 0.5;

    public UnseenSelling unseenSelling = new();

    /// <summary>The least room that the ramp counts for in <see cref="materialBonuses"/>.</summary>
    public double leastRamp = 37.5;

    /// <summary>Orders that fill much of the ramp bring more materials. The first that fits counts.</summary>
    public List<MaterialBonus> materialBonuses =
    [
        new() { part = 0.9f, factor = 1.6f },
        new() { part = 0.7f, factor = 1.4f },
        new() { part = 0.5f, factor = 1.2f },
    ];

    public static OrderConfig Instance => _instance ??= Assets.Find<OrderConfig>("OrderConfig") ?? new();

    public QuantityConfig GetQuantityConfig(Order.QuantityType quantity) => quantity switch
    {
        Order.QuantityType.Average => qAverage,
        Order.QuantityType.Few => qFew,
        _ => qPlenty,
    };

    public sealed class QuantityConfig
    {
        public Order.QuantityType quantity = Order.QuantityType.Few;

        /// <summary>How strongly larger orders, which the player earns, act on the least and on the most.</summary>
        public float bizCapEffectMin = 0.5f, bizCapEffectMax = 1;

        /// <summary>How many packages are wanted of what the factory makes.</summary>
        public RangeFloat normalProductivity = new(30, 50);

        /// <summary>Packages of what is not made at the moment.</summary>
        public RangeFloat noProductivity = new(20, 40);

        public RangeFloat lowProductivityMinutes = new(2, 7);

        public List<ResourceAmountRange> resourceAmounts = [];
    }

    /// <summary>How trucks sell while the player is in another world.</summary>
    public sealed class UnseenSelling
    {
        /// <summary>How full a truck sets out, from 0 to 1.</summary>
        public double loadPart = 0.75;

        /// <summary>The way there and back.</summary>
        public double distance = 200;

        /// <summary>Seconds for loading and unloading.</summary>
        public double handlingTime = 10;

        /// <summary>Multiplies the time of each round: trucks that are seen have to wait for others, too.</summary>
        public double slack = 1.25;
    }

    public sealed class MaterialBonus
    {
        /// <summary>The least part of the ramp, from 0 to 1.</summary>
        public float part;

        public float factor = 1;
    }

    public sealed class ResourceAmountRange
    {
        public ResourceType resource;
        public RangeFloat amount;
    }
}
