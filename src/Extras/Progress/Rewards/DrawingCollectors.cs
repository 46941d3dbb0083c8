using Engine;
using GameFrameworkV1;
using Items;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow.Idle;

/// <summary>Which things to wear can be won at any time.</summary>
public sealed class ItemConfigsProvider_ForReward : AuthoredAsset
{
    [Needed] public ItemSystem itemSystem = null!;

    /// <summary>Sets whose things can only be had during holidays.</summary>
    public List<ItemSet> holidayItemSets = [];

    public ItemSystem ItemSystem => itemSystem;

    public IEnumerable<ItemConfig> GetItemConfigs_ForReward() => itemSystem.Configs.Where(config =>
        config.GroupType is not (ItemGroupType.Companion or ItemGroupType.Blueprint) && !holidayItemSets.Exists(set => set.Contain(config)));
}

/// <summary>Brings things to wear, rarer ones the better the manager is who looks for them.</summary>
public sealed class RewardCollector_Item : RewardCollector
{
    [Needed] public ItemConfigsProvider_ForReward configsProvider = null!;
    [Needed] public Supervisor supervisor = null!;

    /// <summary>How often each rarity comes, compared with the others, by the level of the manager from 0 on.</summary>
    [Needed] public AbstractFormula epicChance = null!, rareChance = null!, commonChance = null!;

    public CallbackList<RewardCollector> ChancesChangedEvent { get; set; } = new();

    public double EpicChance => epicChance.Evaluate(Level);

    public double RareChance => rareChance.Evaluate(Level);

    public double CommonChance => commonChance.Evaluate(Level);

    public double NextEpicChance => epicChance.Evaluate(NextLevel);

    public double NextRareChance => rareChance.Evaluate(NextLevel);

    public double NextCommonChance => commonChance.Evaluate(NextLevel);

    private int Level => (int)Levels.LevelIndex.Value;

    private int NextLevel => Math.Min(Level + 1, (int)Levels.MaxLevelIndex.Value);

    private ILevelable Levels => supervisor.GrowthModule.Levelable;

    /// <summary>Draws cards, all of the same kind.</summary>
    protected override RewardCollectorResult DoCollect()
    {
        List<GivenRewardData> given = [];
        if (Draw() is not { } config) return new(given);
        for (int i = 0; i < CollectAmount; i++)
        {
            new RewardValue(RewardType.Item, 1, configsProvider.ItemSystem.CreateItem(config)).GiveReward(World, out GivenRewardData item);
            given.Add(item);
        }
        return new(given);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Levels.LevelIndex, () => ChancesChangedEvent.Invoke(this));
    }

    /// <summary>Draws a thing of the rarity; if there is none, something less rare.</summary>
    private ItemConfig? Draw()
    {
        ItemRarity drawn = BasicGenerator.GetWeightedRandom(
            [(ItemRarity.Epic, (float)EpicChance), (ItemRarity.Rare, (float)RareChance), (ItemRarity.Common, (float)CommonChance)]);
        return configsProvider.GetItemConfigs_ForReward().Where(config => config.Rarity <= drawn)
            .GroupBy(static config => config.Rarity).MaxBy(static same => same.Key)?.ToList().GetRandom();
    }
}

/// <summary>Brings cards of a tree that helps a machine of the factory.</summary>
public sealed class RewardCollector_RareTreeCard : RewardCollector
{
    /// <inheritdoc cref="ChestRewardGeneratorCSO_RareTreeChest.probabilityGroups"/>
    public List<ChestRewardGeneratorCSO_RareTreeChest.ProbabilityGroup> probabilityGroups = [];

    protected override RewardCollectorResult DoCollect() =>
        Give(new(CollectRewardType, CollectAmount, ChestRewardGeneratorCSO_RareTreeChest.Draw(World, probabilityGroups, 1).FirstOrDefault()));
}
