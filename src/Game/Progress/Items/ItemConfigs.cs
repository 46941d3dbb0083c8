using DynamicBonuses;
using Engine;
using Varrow;
using Varrow.Idle;

namespace Items;

/// <summary>Where something is worn. The numbers stand in content of the server.</summary>
public enum ItemGroupType
{
    /// <summary>Says how something is made.</summary>
    Blueprint = 0,
    Head = 1,
    UpperBody = 5,
    LowerBody = 10,
    Foot = 15,
    LowerArm = 20,
    Hand = 25,
    Companion = 100,
}

public enum ItemRarity
{
    None = 0,
    Common = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    Ultimate = 5,
}

/// <summary>A kind of thing to wear.</summary>
public sealed class ItemConfig : AuthoredAsset
{
    /// <summary>Save files know it by this.</summary>
    public string id = "";

    public ItemGroupType groupType;
    [Needed] public VisualConfig visualConfig = null!;
    [Needed] public RarityConfig rarityConfig = null!;
    [Needed] public LevelConfig levelConfig = null!;
    public BonusConfig? bonusConfig;

    public string ID => id;

    public ItemGroupType GroupType => groupType;

    public VisualConfig VisualConfig => visualConfig;

    public RarityConfig RarityConfig => rarityConfig;

    public LevelConfig LevelConfig => levelConfig;

    public ItemRarity Rarity => rarityConfig.Rarity;

    public IReadOnlyList<BonusConfigEntry> Bonuses => bonusConfig?.Bonuses ?? [];
}

/// <summary>How many points each level of a thing takes.</summary>
public sealed class LevelConfig : AuthoredAsset
{
    /// <summary>What a new one is worth to another.</summary>
    public double baseXP;

    /// <summary>Experience from a level to the next.</summary>
    [Needed] public AbstractFormula cost = null!;

    public int levelMax = 1;

    /// <summary>The part of the experience added to a thing that another thing gains when this one is used up.</summary>
    public double keptXP = 0.5;

    public double BaseXP => baseXP;

    public int LevelMax => levelMax;

    public double GetLevelUpXP(int currentLevel) => cost.Evaluate(currentLevel);
}

/// <summary>Which values things raise.</summary>
public sealed class BonusConfig : AuthoredAsset
{
    public List<BonusConfigEntry> bonuses = [];

    public IReadOnlyList<BonusConfigEntry> Bonuses => bonuses;
}

public sealed class BonusConfigEntry
{
    [Needed] public BonusEndpoint bonusEndpoint = null!;

    /// <summary>The values from the first level on; the last one holds for all above it.</summary>
    public List<double> values = [];

    /// <summary>What each level above the last of them adds.</summary>
    public double perLevel;

    public BonusEndpoint EndPoint => bonusEndpoint;

    public double GetValue(int level) => values[Math.Clamp(level - 1, 0, values.Count - 1)] + perLevel * Math.Max(0, level - values.Count);
}

/// <summary>Things that go together: whoever wears several has more of them.</summary>
public sealed class ItemSet : AuthoredAsset
{
    public string id = "";
    [LocaleKey] public string nameKey = "";
    public List<ItemConfig> configs = [];
    public List<ItemSetBonusConfig> bonusConfigs = [];

    public string ID => id;

    public string DisplayName => T._(nameKey);

    public IReadOnlyList<ItemConfig> Configs => configs;

    public IReadOnlyList<ItemSetBonusConfig> BonusConfigs => bonusConfigs;

    public bool Contain(ItemConfig config) => configs.Contains(config);

    /// <summary>Makes the bonuses that come with a number of things of the set.</summary>
    public IEnumerable<IBonus> CreateBonusesByItemCount(int itemCount) =>
        bonusConfigs.Where(config => config.itemRequired <= itemCount).SelectMany(static config => config.bonuses, (_, bonus) => bonus.CreateBonus(this));

    public sealed class ItemSetBonusConfig
    {
        /// <summary>How many things of the set must be worn.</summary>
        public int itemRequired;

        public List<ConstantBonusConfig> bonuses = [];
    }
}
