using Engine;
using Items;
using KZRA.Core;
using Varrow;
using Varrow.Idle;

/// <summary>Things to wear. The rarer they are, the smaller is the part of their group.</summary>
public sealed class ChestRewardGeneratorCSO_Item : AChestRewardGeneratorCSO
{
    [Needed] public ItemSystem itemSystem = null!;
    public GroupRandomConfig config = new();

    public GroupRandomConfig Config => config;

    public override ChestRewardSet GenerateMainRewards(ChestCSO chest) => new(Draw(chest, config.generatingNum));

    public override bool IsWorthBuying(ChestCSO chest) => config.itemGroups.Exists(group => GetItems(group).Any());

    /// <summary>Draws only one thing, because each thing that is drawn is kept in the save.</summary>
    public override IEnumerable<ChestReward> GenerateProcessorPossibleRewards(ChestCSO chest, World world, in GivingRewardData giving, out bool useAll)
    {
        useAll = false;
        return Draw(chest, 1);
    }

    private List<ChestReward> Draw(ChestCSO chest, int count)
    {
        Dictionary<ItemGroupConfig, int> drawn = [];
        List<ChestReward> things = [];
        while (things.Count < count)
        {
            List<ItemGroupConfig> open = config.itemGroups.FindAll(group =>
                GetItems(group).Any() && (!group.useAmountConstraint || drawn.GetValueOrDefault(group) < group.amountConstraint));
            if (open.Count == 0) break;
            ItemGroupConfig group = ProbabilityUtils.GetWeightedRandom(open, static group => group.probabilityPercentage);
            drawn[group] = drawn.GetValueOrDefault(group) + 1;
            things.Add(ChestRewardGeneratorUtils.CreateItem(chest, itemSystem, GetItems(group).ToList().GetRandom<ItemConfig>()!));
        }
        return things;
    }

    /// <summary>What can be drawn from a group. Nobody needs the same plan twice.</summary>
    private IEnumerable<ItemConfig> GetItems(ItemGroupConfig group) => (group.useDesignatedItems ? group.designatedItems : itemSystem.Configs)
        .Where(item => !group.itemsToExclude.Contains(item) && group.itemRarities.Contains(item.Rarity) && group.groupTypes.Contains(item.GroupType)
            && !(item.GroupType == ItemGroupType.Blueprint && itemSystem.Has(item)));

    public sealed class GroupRandomConfig
    {
        public List<ItemGroupConfig> itemGroups = [];

        /// <summary>How many things are in a chest.</summary>
        public int generatingNum;
    }

    public sealed class ItemGroupConfig
    {
        /// <summary>What players read, if not how rare they are.</summary>
        [LocaleKey] public string nameKey = "";

        /// <summary>In percent.</summary>
        public float probabilityPercentage;

        public List<ItemRarity> itemRarities = [];
        public List<ItemGroupType> groupTypes = [];

        /// <summary>Draws only <see cref="designatedItems"/>, not all that fit.</summary>
        public bool useDesignatedItems;
        public List<ItemConfig> designatedItems = [], itemsToExclude = [];

        /// <summary>Limits how many things of this group there can be.</summary>
        public bool useAmountConstraint;
        public int amountConstraint = -1;
    }
}
