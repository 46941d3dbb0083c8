/*
 * Holds a reward that can still be changed: a type, a base amount, one target and optional
 * modifiers that multiply the amount. Setters or ReadFromServerData fill it, and PreviewRewardData
 * turns its present state into a GivingRewardData. GiveReward takes one such snapshot, wraps it in
 * a GivenRewardData and hands both to RewardCommons, so later changes to this object don't reach a
 * reward already given. The typed properties are views of the one target field.
 */
using BrackwenTreeSystem;
using Items;
using Varrow.Idle;

/// <summary>A reward as authors write it, or features make it.</summary>
public sealed class RewardValue
{
    /// <summary>
    /// Only the first one splits a name: "card@a@b" is read as "card" for "a@b".
    /// </summary>
    private const char SideSeparator = '@';

    public RewardType type;
    /// <summary>
    /// The base amount, before modifiers. What is given and shown comes from Amount instead.
    /// </summary>
    public double amount;

    /// <summary>Whom or what it is for. Null leaves it to the type, or to chance.</summary>
    public IRewardTarget? target;

    /// <summary>-1 for no single piece.</summary>
    public int blueprintPieceIndex = -1;

    /// <summary>What the makers' servers call the types.</summary>
    private static readonly Dictionary<string, RewardType> ServerTypeMap = new()
    {
        ["cash"] = RewardType.Cash,
        ["diamond"] = RewardType.Diamond,
        ["bizpoint"] = RewardType.BizPoint,
        ["reputation"] = RewardType.Reputation,
        ["village_coin"] = RewardType.VillageCoin,
        ["chest"] = RewardType.Chest,
        ["chest_free"] = RewardType.FreeChest,
        ["chest_premium"] = RewardType.PremiumChest,
        ["chest_biz"] = RewardType.BizChest,
        ["chest_workshop"] = RewardType.WorkshopChest,
        ["chest_legendary"] = RewardType.LegendaryChest,
        ["chest_village"] = RewardType.VillageChest,
        ["chest_blueprint"] = RewardType.BlueprintChest,
        ["chest_raretree"] = RewardType.RareTreeChest,
        ["chest_premiumtree"] = RewardType.PremiumTreeChest,
        ["chest_smallitem"] = RewardType.ItemChestSmall,
        ["chest_bigitem"] = RewardType.ItemChestBig,
        ["chest_deluxeitem"] = RewardType.ItemChestDeluxe,
        ["chest_halloweenitem"] = RewardType.ItemChestHalloween,
        ["chest_xmasitem"] = RewardType.ItemChestXmas,
        ["card"] = RewardType.Card,
        ["card_rare"] = RewardType.RareCard,
        ["card_epic"] = RewardType.EpicCard,
        ["card_legendary"] = RewardType.LegendaryCard,
        ["card_production"] = RewardType.ProductionCard,
        ["time_travel"] = RewardType.TimeTravel,
        ["resource_brackwen"] = RewardType.ResourceBrackwen,
        ["resource_nail"] = RewardType.ResourceNail,
        ["resource_paint"] = RewardType.ResourcePaint,
        ["resource_glass"] = RewardType.ResourceGlass,
        ["blueprint"] = RewardType.Blueprint,
        ["blueprint_piece"] = RewardType.BlueprintPiece,
        ["ad_ticket"] = RewardType.AdTicket,
        ["passpoint"] = RewardType.PassPoint,
        ["easter_egg"] = RewardType.EasterEgg_Old,
        ["easter_egg_2023"] = RewardType.EasterEgg_2023,
        ["halloween_candy"] = RewardType.HalloweenCandy,
        ["halloween_pumpkin"] = RewardType.HalloweenPumpkin,
        ["treecard"] = RewardType.TreeCard,
    };

    public RewardValue() { }

    public RewardValue(RewardType type, double amount) => (this.type, this.amount) = (type, amount);

    public RewardValue(RewardType type, double amount, IRewardTarget? target) : this(type, amount) => this.target = target;

    /// <summary>
    /// Takes the amount as it stands, with modifiers already worked in: a preview of 10 doubled
    /// becomes a base amount of 20 without modifiers. The source, nails and paints aren't carried
    /// over.
    /// </summary>
    public RewardValue(in GivingRewardData giving) : this(giving.Type, giving.Amount, giving.Target) => blueprintPieceIndex = giving.BlueprintPieceIndex;

    public RewardValue Self => this;
    public RewardType Type => type;

    /// <summary>The amount with everything that multiplies it.</summary>
    public double Amount => amount * (AmountParameter?.Value ?? 1);

    public IRewardTarget? Target => target;
    /// <summary>
    /// This and the typed properties below cast the same target, so each is null when the target is
    /// of another kind.
    /// </summary>
    public Supervisor? Supervisor => target as Supervisor;
    public Blueprint? Blueprint => target as Blueprint;
    public int BlueprintPieceIndex => blueprintPieceIndex;
    public TreeKind? TreeKind => target as TreeKind;
    public VillageStatueVisual? VillageStatue => target as VillageStatueVisual;
    public Item? Item => target as Item;
    public UserAvatarCSO? Avatar => target as UserAvatarCSO;
    public TimeTravelData? TimeTravelData => target as TimeTravelData;

    /// <summary>
    /// Null until the first modifier is added, and Amount then multiplies by 1. CleanUp empties it
    /// but keeps the object.
    /// </summary>
    public AbstractEvaluator? AmountParameter { get; set; }
    public IRewardSource? Source { get; set; }

    /// <summary>
    /// Built anew on each read, so the amount reflects the modifiers of that moment. Fields that
    /// CopyFromRewardValue doesn't set, such as Nails and OverrideIcon, keep their defaults.
    /// </summary>
    public GivingRewardData PreviewRewardData
    {
        get
        {
            GivingRewardData data = default;
            data.CopyFromRewardValue(this);
            return data;
        }
    }

    public GivingRewardData GetPreviewReward() => PreviewRewardData;

    public void SetSource(IRewardSource? source) => Source = source;

    /// <summary>
    /// Like the other target setters, this replaces whatever target was there, of whatever kind.
    /// Null clears it.
    /// </summary>
    public void SetSupervisor(Supervisor? s) => target = s;

    /// <summary>
    /// The only setter that also writes the piece index; pass -1 for no single piece.
    /// </summary>
    public void SetBlueprint(Blueprint? bp, int pieceIndex) => (target, blueprintPieceIndex) = (bp, pieceIndex);

    public void SetTreeKind(TreeKind? k) => target = k;

    public void SetVillageStatue(VillageStatueVisual? vs) => target = vs;

    public void SetTimeTravelData(TimeTravelData? timeTravel) => target = timeTravel;

    /// <summary>
    /// Sets the base amount, and modifiers still apply: 5 with a factor of 2 gives 10.
    /// </summary>
    public void SetAmount(double d) => amount = d;

    public void SetItem(Item? item) => target = item;

    public void SetAvatar(UserAvatarCSO? avatar) => target = avatar;

    /// <summary>Multiplies the amount.</summary>
    public void AddAmountModifier(IParameter p) => (AmountParameter ??= new ProductEvaluator("RewardValueEvaluator")).Add(p);

    /// <summary>
    /// Does nothing if no modifier was ever added.
    /// </summary>
    public void RemoveAmountModifier(IParameter p) => AmountParameter?.Remove(p);

    /// <summary>Forgets everything that multiplies the amount.</summary>
    public void CleanUp() => AmountParameter?.RemoveAll();

    public void GiveReward(World? world, out GivenRewardData given)
    {
        // Read once, so that the record in given and the data handed on carry the same amount even
        // if a modifier changes meanwhile.
        GivingRewardData giving = PreviewRewardData;
        // Made before the call because RewardCommons gets this same object to work with, and the
        // caller receives it through the out parameter.
        given = new(giving);
        RewardCommons.GiveReward(world, giving, given);
    }

    /// <summary>Reads a reward from the server's names. Text after an @ says what or which manager it is for.</summary>
    public void ReadFromServerData(string name, double amt)
    {
        amount = amt;
        // An unknown name leaves the type at the enum's zero value. The piece index and the
        // modifiers stay as they were.
        type = FromServerName(name, out object? side);
        target = side as IRewardTarget;
    }

    /// <param name="sideObj">Whom or what it is for. Null if the name says nothing, or something unknown.</param>
    public static RewardType FromServerName(string s, out object? sideObj)
    {
        sideObj = null;
        int at = s.IndexOf(SideSeparator);
        (string name, string sub) = at < 0 ? (s, "") : (s[..at], s[(at + 1)..]);
        // Without text after the @ there is nothing to look up, so "card" and "card@" both give
        // Card with no side object, and nothing is logged.
        if (!ServerTypeMap.TryGetValue(name, out RewardType type) || sub.Length == 0) return type;
        World? world = World.Main;
        // Each kind is matched by a different name property, and only in the main world. Types
        // without an arm find nothing, so "card_rare@x" still gives RareCard but is logged below.
        sideObj = type switch
        {
            RewardType.Blueprint or RewardType.BlueprintPiece =>
                world?.ConstructionManager?.Blueprints.Blueprints.FirstOrDefault(blueprint => blueprint.analyticsName == sub),
            RewardType.TreeCard => world?.Compositions.TreeSystem.TreeKinds.FirstOrDefault(kind => kind.MappingName == sub),
            RewardType.Card => world?.SupervisorManager.AllSupervisors.FirstOrDefault(card => card.MetaModule.CustomMappingName == sub),
            _ => null,
        };
        // Only logged: the caller still gets the type, with a null target.
        if (sideObj == null)
            Logger.ServerLogError($"Failed to find side object for reward {s} ({name} sub {sub})", nameof(RewardValue));
        return type;
    }

    public override string ToString() => GetDebugString();

    /// <summary>
    /// Shows the multiplied amount. Null parts print as nothing, so the brackets stay empty for a
    /// target such as an item or an avatar.
    /// </summary>
    public string GetDebugString() =>
        $"{Amount} x {type} ({Supervisor?.DispatchModule.AnalyticsName}{Blueprint?.analyticsName}{TreeKind?.MappingName}{VillageStatue?.Name})";
}
