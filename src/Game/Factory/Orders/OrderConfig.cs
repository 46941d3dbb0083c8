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

    /// <summary>Orders that fill much of the ramp bring more materials. The first that fits counts.</summary>
    public List<MaterialBonus> materialBonuses =
    [
        new() { part = 0.9f, factor = 1.6f },
        new() { part = 0.7f, factor = 1.4f },
        new() { part = 0.5f, factor = 1.2f },
    ];

    public static OrderConfig Instance => _instance.Exists() ? _instance : _instance = Assets.Find<OrderConfig>("OrderConfig") ?? new();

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
