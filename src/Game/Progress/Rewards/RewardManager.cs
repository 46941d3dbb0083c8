using Engine;
using GameFrameworkV1;
using OstrelExtra.DataArchitecture;
using Varrow;

/// <summary>The chests of a world, and what its player is offered now and then.</summary>
public sealed class RewardManager : AssetContent
{
    private const string RemainingLogsKey = "remainingRVLogs";

    /// <summary>A visitor who offers money for a video.</summary>
    public IntervalReward vipInvestor = new();

    /// <summary>Logs that are offered for a video.</summary>
    public IntervalReward rvLogs = new();

    /// <summary>One of each kind: all that the world has.</summary>
    [NotAuthored] public List<ChestCSO> newChests = [];

    /// <summary>What the first versions of the game knew of them.</summary>
    public List<OldChestSaveData> oldChests = [];

    public SurplusPrices surplus = new();

    private IReadOnlyList<AReward>? _rewards;

    /// <summary>Today's chests hold what was in the old ones.</summary>
    [Saved("OldChestsMoved")] private bool _hasMovedOldChests;

    [PropertyIdentifier] public IntervalReward VIPInvestor => vipInvestor;

    [PropertyIdentifier] public IntervalReward RVLogs => rvLogs;

    public IReadOnlyList<AReward> Rewards => _rewards ??= [vipInvestor, rvLogs];

    public IEnumerable<ChestCSO> AllNewChests => newChests;

    /// <summary>Some chest is about to open by itself.</summary>
    public bool HasChestToOpen => newChests.Exists(static chest => chest.QueuedOpenCount > 0)
        || RewardTypeUtils.InstantOpenChestTypes.Any(type => RewardTypeUtils.GetNewChest(type, World) is { UnopenedCount: > 0 });

    /// <summary>Logs that the player has still to get.</summary>
    public EventedInt RemainingRVLogs { get; private set; } = new();

    /// <summary>Null if the world has none of that kind.</summary>
    public ChestCSO? GetNewChest(ChestType type) => newChests.Find(chest => chest.ChestType == type);

    public void AddChests(ChestType chestType, int amount) => GetNewChest(chestType)?.AddChest(amount);

    /// <param name="onOpen">Hears what was in each.</param>
    public void QueueChests(ChestType chestType, int amount, Action<ChestOpenResult>? onOpen) =>
        GetNewChest(chestType)?.QueueOpenChest(amount, onOpen);

    public void AddAndQueueOneChest(ChestType chestType, Action<ChestOpenResult>? onOpen) =>
        GetNewChest(chestType)?.AddAndQueueOneChest(onOpen);

    public void QueueAllRemainingChests(ChestType chestType, Action<ChestOpenResult>? onOpen) => GetNewChest(chestType)?.QueueOpenAll(onOpen);

    public void EnsureVIPInvestor(bool state)
    {
        if (vipInvestor.IsAvailable == state) return;
        if (state) vipInvestor.Avail();
        else vipInvestor.Hide();
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        newChests = [.. this.FindBeside<ChestCSO>()];
    }

    protected override void DoReset()
    {
        base.DoReset();
        RemainingRVLogs.Value = 0;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (ChestCSO chest in newChests) Listen(chest.OnOpened, OnChestOpened);
        foreach (AReward reward in Rewards)
        {
            reward.Reset();
            reward.Wakeup(World);
        }
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(World.OnPrestiged, () => RemainingRVLogs.Value = 0);
    }

    protected override void DoBeforeRedata()
    {
        base.DoBeforeRedata();
        foreach (AReward reward in Rewards) reward.BeforeRedata();
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (AReward reward in Rewards) reward.ShutDown();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.Set(RemainingLogsKey, RemainingRVLogs.Value);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        RemainingRVLogs.Value = data.Get<int>(RemainingLogsKey);
        foreach (OldChestSaveData old in oldChests) old.LoadPersistentData(data.Get<PersistentData?>(old.Key) ?? new());
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (!_hasMovedOldChests) SyncNewChestWithOldChestData.Sync(this);
        _hasMovedOldChests = true;
    }

    private void OnChestOpened(ChestCSO chest, ChestOpenResult result)
    {
        World.Statistics.OnChestOpened(chest.ChestType);
        Universe.Statistics.OnChestOpened(chest.ChestType);
    }
}

/// <summary>What the player gets for a card, a piece or a statue of which there are enough.</summary>
public sealed class SurplusPrices
{
    /// <summary>In business points. Where everything costs more it is more.</summary>
    public double card = 10, dearCard = 20, blueprintPiece = 10;

    /// <summary>In diamonds.</summary>
    public double legendCard = 5, statue = 200;

    /// <summary>In reputation.</summary>
    public double rareTreeCard = 3, epicTreeCard = 5;
}
