using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

/// <summary>What the older shop sells for the game's own money.</summary>
public sealed class ShopConfig : AssetContentSaveless
{
    public List<Item> timeTravels = [];
    public List<Item> bizPoints = [];

    public enum ItemType
    {
        TimeTravel = 0,
        BizPoint = 1,

        /// <summary>A jump ahead that pays what the village earns.</summary>
        TimeTravelVillage = 2,
    }

    public sealed class Item
    {
        public ItemType type;
        public CurrencyAmount cost;

        /// <summary>The seconds of a time travel, or how many points there are.</summary>
        public double bonus;
    }
}

/// <summary>Which of the shop's time travels it is, and how often the player can take it for nothing.</summary>
public sealed class TimeTravelData(ShopConfig.Item config) : SavedRecord, IRewardTarget
{
    public CallbackList<TimeTravelData> OnChanged { get; set; } = new();

    public ShopConfig.Item Config => config;

    [field: Saved("FreeClaims")] public int FreeClaims { get; set; }

    /// <summary>The item pays what the village earns, not the factory.</summary>
    public bool IsOfVillage => config.type == ShopConfig.ItemType.TimeTravelVillage;

    public static IEnumerable<TimeTravelData> AllOf(ShopConfig? config) => (config?.timeTravels ?? []).Select(static item => new TimeTravelData(item));

    public RewardValue GetGood(World world) => IsOfVillage
        ? new(RewardType.VillageCoin, Math.Round(world.VillageManager?.GetTimeTravelValue(config.bonus) ?? 0))
        : new(RewardType.Cash, Math.Round(world.GetTimeTravelValue(config.bonus)));

    /// <summary>Moves everything else in the factory forward by the same time.</summary>
    public void PassTime(World world)
    {
        if (!IsOfVillage) world.ReceiveTimeTravelBoost(config.bonus);
    }

    /// <summary>False if there is none left.</summary>
    public bool TryClaim(World world)
    {
        if (FreeClaims < 1) return false;
        FreeClaims--;
        using (new RewardContextual.RewardContextScope("time_travel")) GetGood(world).GiveReward(world, out _);
        PassTime(world);
        OnChanged.Invoke(this);
        return true;
    }
}
