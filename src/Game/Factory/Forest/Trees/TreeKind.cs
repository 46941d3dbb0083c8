using Brackwen.ForestFeature;
using Brackwen.PackageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace BrackwenTreeSystem;

/// <summary>A kind of tree that the forests of a world can grow.</summary>
public sealed class TreeKind : AssetContentSaveless, IRewardTarget
{
    /// <summary>Names it in saves.</summary>
    public string legacyId = "";

    public TreeType type;
    public TreeKindRarity rarity;

    /// <summary>What rewards and reports call it.</summary>
    public string mappingName = "";

    /// <summary>How many logs one tree gives.</summary>
    public int logCount = 1;

    [Needed] public TreeKindVisualConfig treeKindVisualConfig = null!;
    public Forest2TreeVisualConfig? treeVisualConfig;
    [Needed] public TreeKindAvailable available = null!;
    [Needed] public TreeKindUnlocked unlocked = null!;

    /// <summary>The levels of the kind. Without them, it has no cards.</summary>
    public TreeKindLeveling? leveling;

    [Needed] public TreeKindProps props = null!;

    public string ID => legacyId;

    public TreeType Type => type;

    public TreeKindRarity Rarity => rarity;

    public string MappingName => mappingName;

    public TreeKindVisualConfig VisualConfig => treeKindVisualConfig;

    public Forest2TreeVisualConfig? TreeVisualConfig => treeVisualConfig;

    public TreeKindAvailable Available => available;

    public TreeKindUnlocked Unlocked => unlocked;

    public TreeKindLeveling? Leveling => leveling;

    public TreeKindProps Props => props;

    public TreeSystem? TreeSystem { get; internal set; }

    /// <summary>A new log, which nobody holds yet.</summary>
    public IPackage2 CreatePackageData() =>
        new Package2(Context, new(World.PackageMappingResources.LogMapping.AccessKey, this)) { BaseValue = Props.LogValueProp.Value };

    string IRewardTarget.DisplayName => treeKindVisualConfig.DisplayName;

    /// <summary>What its cards can't raise any more becomes money.</summary>
    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        if (leveling == null) return;
        given.AddTreeKindCardGiven(this, giving.Amount);
        double useful = Math.Min(leveling.GetRemainingCardsToMax(), giving.Amount), excess = giving.Amount - useful;
        if (useful > 0) leveling.ReceiveCards(useful);
        if (excess <= 0) return;
        given.AddItemConversion(ItemConversion.Pay(ItemConversion.FromTreeKindCards(this, excess), "tree_max_convert"));
        if (world != null) UniversalActionManager.BroadcastUniversal(ConvertTreeCardAction.GetReusable(world, this, excess));
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        props.TreeKind = available.TreeKind = unlocked.TreeKind = this;
        if (leveling != null) leveling.TreeKind = this;
    }
}

/// <summary>What a tree of a kind takes and gives, each with a label for the player.</summary>
public sealed class TreeKindProps : PropsContainer
{
    /// <summary>How much damage fells it.</summary>
    public PropCSO? hpProp;

    /// <summary>What felling one pays.</summary>
    public PropCSO? chopGoldProp;

    /// <summary>The seconds until it is fully grown.</summary>
    public PropCSO? growTimeProp;

    /// <summary>What one log is worth.</summary>
    [Needed] public PropCSO logValueProp = null!;

    private IReadOnlyList<PropCSO>? _otherProps;

    public PropCSO? HPProp => hpProp;

    public PropCSO? ChopGoldProp => chopGoldProp;

    public PropCSO? GrowTimeProp => growTimeProp;

    public PropCSO LogValueProp => logValueProp;

    public IReadOnlyList<PropCSO> OtherProps =>
        _otherProps ??= [.. Props.Where(prop => prop != hpProp && prop != chopGoldProp && prop != growTimeProp && prop != logValueProp)];

    public TreeKind? TreeKind { get; internal set; }
}

/// <summary>How the player sees a kind of tree in lists and on cards.</summary>
public sealed class TreeKindVisualConfig : AssetContentSaveless
{
    [LocaleKey] public string displayName = "";
    public SupplySelector<Sprite> treeIconSupply = new();

    /// <summary>Names the kind in place of the title.</summary>
    public StringCSO? titleCSO;
    [LocaleKey] public string title = "";

    /// <summary>What its cards do for the factory.</summary>
    public SupplySelector<Sprite> featureIconSupply = new();

    /// <summary>The colour of its logs.</summary>
    public Color packageThemeColor = Color.White;

    public string DisplayName => T._(displayName);

    public string Title => titleCSO != null ? titleCSO.Value ?? "" : T._(title);

    public ISupplySelector<Sprite> Supply_TreeIcon => treeIconSupply;

    public ISupplySelector<Sprite> Supply_FeatureIcon => featureIconSupply;

    public Color PackageThemeColor => packageThemeColor;
}
