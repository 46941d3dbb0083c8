using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>What the older shop sells for the game's own money.</summary>
public sealed class ShopConfig : AssetContentSaveless
{
    public List<Item> timeTravels = [];

    public sealed class Item
    {
        /// <summary>The seconds of a time travel.</summary>
        public double bonus;
    }
}

/// <summary>Which of the shop's time travels it is, and how often the player can take it for nothing.</summary>
public sealed class TimeTravelData(ShopConfig.Item config) : IDataPersistent2, IRewardTarget
{
    public ShopConfig.Item Config => config;

    public int FreeClaims { get; set; }

    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        if (giving.Type == RewardType.TimeTravelItem) world?.AddGold(world.GetTimeTravelValue(giving.Amount * config.bonus));
    }

    public void SavePersistentData(PersistentData data) => data.Set(nameof(FreeClaims), FreeClaims);

    public void LoadPersistentData(PersistentData data) => FreeClaims = data.Get(nameof(FreeClaims), 0);
}
