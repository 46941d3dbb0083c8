using Brackwen.PackageFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra;

namespace Brackwen.OrderFeature;

/// <summary>What orders of one product ask for and bring.</summary>
public sealed class Order2GeneratorSupport_ProductConfig : AssetContentSaveless
{
    [Needed] public PackageMapping packageMapping = null!;

    /// <summary>The packages in a minute from which on the factory is good at it.</summary>
    public double highPerformanceSpeedPerMin;

    public HardOrderRequirementConfig hardOrderRequirementConfig = new();

    /// <summary>One for each difficulty.</summary>
    public List<DifficultyConfig> difficultyConfigs = [];

    public bool cantHaveEasyOrder;

    /// <summary>How many easy and medium orders come between two hard ones, at least.</summary>
    public int smallOrderBetweenHardOrder;

    public DifficultyConfig? GetDifficulty(OrderDifficulty difficulty) => difficultyConfigs.Find(config => config.difficulty == difficulty);

    /// <summary>What allows a hard order; either is enough.</summary>
    public sealed class HardOrderRequirementConfig
    {
        public double minPackageStoredInVolume;

        /// <summary>The volume that is made in a minute.</summary>
        public double minPackageProductivityInVolume;
    }

    public sealed class DifficultyConfig
    {
        public OrderDifficulty difficulty = OrderDifficulty.Easy;

        /// <summary>Minutes of the factory's work.</summary>
        public double multiplier = 1;

        public RangeDouble valueMultiplierRange = new(1, 1);
        public RewardsConfig rewardsConfig = new();

        /// <summary>The stars that an order brings while a contest for them runs.</summary>
        public int orderCoinAmount;
    }

    /// <summary>What an order brings, by its amount.</summary>
    public sealed class RewardsConfig
    {
        [Body] public List<RewardAmountMapping> rewardAmountMappings = [];

        /// <summary>0 if nothing is written for it.</summary>
        public double GetRewardAmount(RewardType rewardType, double packageAmount)
        {
            foreach (RewardAmountMapping mapping in rewardAmountMappings)
            {
                if (packageAmount < mapping.packageAmountRange.Min || packageAmount > mapping.packageAmountRange.Max) continue;
                foreach (RewardAmount reward in mapping.rewardAmounts)
                    if (reward.rewardType == rewardType) return reward.rewardAmount;
            }
            return 0;
        }
    }

    public sealed class RewardAmountMapping
    {
        /// <summary>The amounts for which the entry holds, both ends included.</summary>
        public RangeDouble packageAmountRange;

        public List<RewardAmount> rewardAmounts = [];
    }

    public sealed class RewardAmount
    {
        public RewardType rewardType;
        public double rewardAmount;
    }
}

/// <summary>What is written for the products that can be ordered.</summary>
public abstract class Order2GeneratorSupport_ProductConfigSet : AssetContentSaveless
{
    public IReadOnlyList<Order2GeneratorSupport_ProductConfig> GetProductConfigs() => DoGetProductConfigs();

    /// <summary>Null if nothing is written for it.</summary>
    public Order2GeneratorSupport_ProductConfig? Find(PackageMapping? product) =>
        GetProductConfigs().FirstOrDefault(config => config.packageMapping == product);

    protected abstract IReadOnlyList<Order2GeneratorSupport_ProductConfig> DoGetProductConfigs();
}

public sealed class Order2GeneratorSupport_ProductConfigSet_Default : Order2GeneratorSupport_ProductConfigSet
{
    /// <summary>The products to choose from; all of the world, if left out.</summary>
    public List<Order2GeneratorSupport_ProductConfig> productConfigs = [];

    protected override IReadOnlyList<Order2GeneratorSupport_ProductConfig> DoGetProductConfigs() => productConfigs;

    protected override void DoInitBind()
    {
        base.DoInitBind();
        if (productConfigs.Count == 0) productConfigs = [.. this.FindBeside<Order2GeneratorSupport_ProductConfig>()];
    }
}
