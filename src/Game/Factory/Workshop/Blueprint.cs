using Brackwen;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.Idle;
using Varrow;
using Varrow.Idle;
using static Brackwen.StatisticsFeature.WorldStatistic;

/// <summary>
/// A plan of something that customers order. The player finds it piece by piece: the first full set unlocks it, each further one
/// can raise its level, and with it what customers pay.
/// </summary>
[BeginsAfter(typeof(ScriptableCondition), typeof(VillageBuilding))]
public sealed partial class Blueprint : Upgradable
{
    /// <summary>What reports and the makers' servers call it.</summary>
    public string analyticsName = "";

    [LocaleKey] public string description = "";

    /// <summary>When the player can collect its pieces; always, if left out.</summary>
    public ScriptableCondition? availableCondition;

    /// <summary>The player has the plan from the beginning.</summary>
    public bool isPreUnlocked;

    public BlueprintInfo info = new();

    public BlueprintReward rewards = new();

    /// <summary>What the first order of the house brings besides.</summary>
    public RewardBundleCSO? firstOrderRewards;

    /// <summary>In the order in which they are built.</summary>
    public List<ConstructionPartConfig> parts = [];

    /// <summary>What the plan builds, if that is a house of the village.</summary>
    public VillageBuilding? villageBuilding;

    /// <summary>What each order of it gives that house.</summary>
    public AbstractFormula? villageXPFormula;

    private const string PiecesKey = "Pieces";

    private BlueprintUnlockAction? _unlockAction;
    private BlueprintEvolveAction? _evolveAction;
    [Saved("ManuallyAvailable")] private bool _isManuallyAvailable;

    public CallbackList<Blueprint> OnAvailableChanged { get; set; } = new();

    public CallbackList<Blueprint> OnUnlockChanged { get; set; } = new();

    public CallbackList<Blueprint> OnPiecesChanged { get; set; } = new();

    public override string Key => "BluePrint_" + ID;

    public BlueprintManager Manager { get; internal set; } = null!;

    public string Description => T._(description);

    public ScriptableCondition? AvailableCondition => availableCondition;

    public VillageBuilding? VillageBuilding => villageBuilding;

    [field: Saved("IsUnlocked", Start = nameof(isPreUnlocked))] public bool IsUnlocked { get; private set; }

    /// <summary>Having all pieces is enough, whatever the condition says.</summary>
    public bool IsAvailable => _isManuallyAvailable || AvailableCondition?.Meets != false;

    /// <summary>The factory level for which the condition waits, maybe among other things. Null if it asks for none.</summary>
    public int? FirstFactory =>
        AvailableCondition?.conditions.FindLast(static condition => condition is { InstantTarget: Varrow.Idle.World, Category: 0 }) is { } factory
            ? (int)factory.Value + (factory.Operator == ValueOperator.Operator.Greater ? 1 : 0) : null;

    /// <summary>The plan is available, or will be in the present factory: chests may hold its pieces already.</summary>
    public bool IsSoftAvailable => IsAvailable || World.PrestigeIndex >= FirstFactory;

    /// <summary>Nobody finds it by chance, so nobody knows of it before the first piece.</summary>
    public bool IsSecret => info.rarity == BlueprintRarity.Exclusive && !IsUnlocked && !_pieces.Exists(static piece => piece.IsUnlocked);

    /// <summary>The player has the plan, or can find it in the present factory.</summary>
    public bool IsInReach => IsUnlocked || IsSoftAvailable;

    public bool IsAvailableInChest => !info.excludeFromChest;

    /// <summary>What the next step costs besides the pieces.</summary>
    public BlueprintInfo.UpgradeCost CurrentUpgradeCost =>
        info.upgradeCosts.Count == 0 ? new() : info.upgradeCosts[Math.Min(IsUnlocked ? CurrentLevel : 0, info.upgradeCosts.Count - 1)];

    public bool HasEnoughCurrency => World.Reputation >= CurrentUpgradeCost.repu && World.BizPoint >= CurrentUpgradeCost.biz;

    /// <summary>The first time costs nothing that the player lacks.</summary>
    public bool CanUnlockOrUpgrade => IsAvailable && HasAllPieces
        && (!IsUnlocked || !MaxUpgraded && HasEnoughCurrency && UpgradeConstraint.Meets(CurrentLevel + 1));

    /// <summary>The village has none of its houses yet.</summary>
    public bool IsFirstOrder => VillageBuilding is { ConstructedCount: < 1 };

    public bool HasFirstOrderReward => IsFirstOrder && firstOrderRewards != null;

    // Pieces take the place of money.
    public override double GetCost(int n) => 0;

    public override double GetBulkCost(int currentLevel, int levels) => 0;

    public override double GetEffectiveCost(int n) => 0;

    public override double GetEffectiveBulkCost(int levels) => 0;

    /// <summary>For players who see another version of the game. What it leaves out stays as it is written.</summary>
    public void SetBlueprintOverrideConfig(BlueprintOverrideConfig config)
    {
        info.totalDuration = config.totalDuration ?? info.totalDuration;
        info.firstOrderDuration = config.firstOrderDuration ?? info.firstOrderDuration;
        info.flashTimeLimit = config.flashTimeLimit ?? info.flashTimeLimit;
        rewards = config.rewards ?? rewards;
        availableCondition = config.availableCondition ?? availableCondition;
        firstOrderRewards = config.firstOrderRewards ?? firstOrderRewards;
        if (config.parts.Count > 0) parts = config.parts;
        if (config.upgradeCosts.Count > 0) info.upgradeCosts = config.upgradeCosts;
    }

    /// <summary>Takes a set of pieces and the price for it. Does nothing if something is missing.</summary>
    public void UnlockOrUpgrade()
    {
        if (!CanUnlockOrUpgrade) return;
        BlueprintInfo.UpgradeCost cost = CurrentUpgradeCost;
        ConsumePieces();
        using (new ResourceContextual.AllScope("blueprint_evolve", analyticsName))
        {
            World.SpendReputation(Math.Min(cost.repu, World.Reputation));
            World.SpendBizPoint(Math.Min(cost.biz, World.BizPoint));
        }
        if (!IsUnlocked)
        {
            SetUnlock(true);
            SaveLoadStatics.RequestSave(SaveRequestSource.UnlockBlueprint);
            return;
        }
        Upgrade();
        World.Statistics.Count(BlueprintEvolves);
        UniversalActionManager.BroadcastUniversal(_evolveAction!);
        SaveLoadStatics.RequestSave(SaveRequestSource.UpgradeBlueprint);
    }

    public void SetUnlock(bool isUnlocked)
    {
        if (isUnlocked == IsUnlocked) return;
        IsUnlocked = isUnlocked;
        Tell(OnUnlockChanged);
        if (!isUnlocked) return;
        // Plans that everyone has from the beginning count, too.
        World.Statistics.Count(BlueprintUnlocks, Manager.Blueprints.Count(static plan => plan.IsUnlocked) - World.Statistics[BlueprintUnlocks]);
        UniversalActionManager.BroadcastUniversal(_unlockAction!);
    }

    public void SetManualAvailable(bool isAvailable)
    {
        _isManuallyAvailable = isAvailable;
        Tell(OnAvailableChanged);
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        VillageBuilding?.Blueprint = this;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _unlockAction = new(this, Manager, World);
        _evolveAction = new(this, Manager, World);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(AvailableCondition?.Changed, () => Tell(OnAvailableChanged));
        Listen(VillageBuilding?.OnConstructedCountChanged, InvokeOnChanged);
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PersistentDataHelper.SaveList(data, PiecesKey, _pieces);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _pieces.Clear();
        PersistentDataHelper.LoadList(data, PiecesKey, record =>
        {
            BlueprintPieceData piece = new();
            piece.LoadPersistentData(record);
            if (GetPieceData(piece.Index) == null && HasPlaceFor(piece.Index)) _pieces.Add(piece);
        });
    }

    private void Tell(CallbackList<Blueprint> listeners)
    {
        listeners.Invoke(this);
        InvokeOnChanged();
    }
}

public enum BlueprintRarity { Common = 0, Exclusive = 1 }

/// <summary>What a plan belongs to. Its card has the colours of that.</summary>
public enum BlueprintCollection { None = 0, WildWest = 10, Medieval = 20, Halloween = 30 }

/// <summary>How large a house is. Of three offers, one is small and one is larger.</summary>
public enum ConstructionSize { Small = 0, Medium = 1, Large = 2 }

/// <summary>What authors say of a plan.</summary>
public sealed class BlueprintInfo
{
    /// <summary>How rare the plan is. Only common ones come by chance.</summary>
    public BlueprintRarity rarity;

    public BlueprintCollection collection;

    /// <summary>On its card.</summary>
    public int stars = 1;

    public ConstructionSize size;

    /// <summary>Seconds that building takes, and those that a hasty customer waits.</summary>
    public double totalDuration, flashTimeLimit;

    /// <summary>How long the first house of this plan takes, in seconds; 0 for as long as the others.</summary>
    public double firstOrderDuration;

    public bool excludeFromOrder, excludeFromChest;

    /// <summary>How its picture is cut into pieces.</summary>
    public int columns = 3, rows = 3;

    /// <summary>The first is for unlocking it, the next for leaving level 1, and so on. The last counts for all beyond.</summary>
    public List<UpgradeCost> upgradeCosts = [];

    /// <summary>What each level pays, times the first.</summary>
    public StepNumber cashMultiplies = new(), diamondMultiplies = new(), reputationMultiplies = new();

    /// <summary>Counted row by row from the top left.</summary>
    public int PiecesCount => columns * rows;

    /// <summary>In business points and reputation.</summary>
    public struct UpgradeCost
    {
        public double biz, repu;
    }
}

/// <summary>What a test changes of a plan.</summary>
public sealed class BlueprintOverrideConfig
{
    public double? totalDuration, firstOrderDuration, flashTimeLimit;
    public BlueprintReward? rewards;
    public List<ConstructionPartConfig> parts = [];
    public ScriptableCondition? availableCondition;
    public RewardBundleCSO? firstOrderRewards;
    public List<BlueprintInfo.UpgradeCost> upgradeCosts = [];
}

/// <summary>What an order of a plan pays, before anything raises it.</summary>
public sealed class BlueprintReward
{
    /// <summary>The seconds in which the factory earns the coins of the reward.</summary>
    public double timeTravel;

    public RangeFloat diamondRange;
    public double reputation;

    /// <summary>How likely each is, from 0 to 1. What has no chance is not promised either.</summary>
    public float diamondChance = 0.15f, freeChestChance = 0.15f, premiumChestChance = 0.15f, bizChestChance = 0.15f, smallItemChestChance = 0.15f;

    /// <summary>Chests with things to wear come once this holds.</summary>
    public BoolCSO? smallItemChestCondition;

    /// <summary>Null for what does not depend on luck.</summary>
    public float? GetChance(RewardType type) => type switch
    {
        RewardType.Diamond => diamondChance,
        RewardType.FreeChest => freeChestChance,
        RewardType.PremiumChest => premiumChestChance,
        RewardType.BizChest => bizChestChance,
        RewardType.ItemChestSmall => smallItemChestCondition is { Value: false } ? 0 : smallItemChestChance,
        _ => null,
    };
}
