using Brackwen;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using Varrow;
using Varrow.Idle;

/// <summary>All chests of one kind in a world. They are only counted: what is in one is drawn when it opens.</summary>
public sealed class ChestCSO : ComposedSO, IRewardSource, IRewardProcessor
{
    public ChestType chestType;

    /// <summary>Rewards that stand for something that such a chest could hold.</summary>
    public List<RewardType> processorRewardTypes = [];

    private readonly ChestOpenResultRequestQueuer _resultRequestQueuer = new();

    public CallbackList<ChestCSO> OnCountChanged { get; set; } = new();
    public CallbackList<ChestCSO, ChestOpenResult> OnOpened { get; set; } = new();

    /// <summary>Several were opened at once.</summary>
    public CallbackList<ChestCSO, IReadOnlyList<ChestOpenResult>> OnBatchOpened { get; set; } = new();

    public ChestType ChestType => chestType;

    public ChestVisualConfigCSO VisualConfig { get; private set; } = null!;

    public AChestRewardGeneratorCSO RewardGenerator { get; private set; } = null!;

    /// <summary>How many chests the player has, with those that are being opened.</summary>
    [field: Saved("AddedCount")] public int AddedCount { get; set; }

    [field: Saved("OpenedCount")] public int OpenedCount { get; set; }

    /// <summary>How many opened chests wait until the player watches.</summary>
    [field: Saved("QueuedOpenCount")] public int QueuedOpenCount { get; set; }

    public int UnopenedCount => AddedCount - OpenedCount;

    public int UnqueuedCount => UnopenedCount - QueuedOpenCount;

    public void AddChest(int i)
    {
        AddedCount += i;
        InvokeCountChanged();
    }

    public void AddAndQueueOneChest(Action<ChestOpenResult>? callback)
    {
        AddChest(1);
        QueueOpenChest(1, callback);
    }

    /// <param name="callback">Hears what was in each.</param>
    public void QueueOpenChest(int i, Action<ChestOpenResult>? callback)
    {
        int queued = Math.Min(UnqueuedCount, i);
        if (queued < i) Log.Error($"Trying to open {i} more chests while only having {queued} unopened and unqueued. {this}", this);
        _resultRequestQueuer.EnqueueOpenResultRequest(i, callback);
        QueuedOpenCount += queued;
        InvokeCountChanged();
    }

    public void QueueOpenAll(Action<ChestOpenResult>? callback)
    {
        if (UnqueuedCount > 0) QueueOpenChest(UnqueuedCount, callback);
    }

    /// <summary>The player has what was in it when this returns.</summary>
    public bool OpenChest(out ChestOpenResult? result)
    {
        result = null;
        if (UnopenedCount < 1)
        {
            Log.Error("No more chest to open", this);
            return false;
        }
        ChestRewardSet rewards = RewardGenerator.GenerateRewards(this);
        if (QueuedOpenCount > 0) QueuedOpenCount--;
        OpenedCount++;
        InvokeCountChanged();
        result = new(this, RewardGenerator, rewards);
        rewards.GiveRewards(World, GetAnalyticsChestName());
        OnOpened.Invoke(this, result);
        UniversalActionManager.BroadcastUniversal(new OpenChestAction(chestType, World));
        SaveLoadStatics.RequestSave(SaveRequestSource.OpenChest);
        return true;
    }

    public void InvokeCountChanged() => OnCountChanged.Invoke(this);

    /// <summary>Hands it to whoever queued the chest.</summary>
    public void SendChestResultToOpener(ChestOpenResult result) => _resultRequestQueuer.ResponseChestOpenResult(result);

    public void RegisterBatchOpenResult(IReadOnlyList<ChestOpenResult> results) => OnBatchOpened.Invoke(this, results);

    public string GetAnalyticsChestName() => $"{World.AnalyticsName}_{chestType.ToString().ToLowerInvariant()}_chest";

    bool IRewardProcessor.CanProcess(World world, in GivingRewardData giving) => true;

    void IRewardProcessor.Process(World world, in GivingRewardData giving, GivenRewardData given)
    {
        List<ChestReward> possible = [.. RewardGenerator.GenerateProcessorPossibleRewards(this, world, giving, out bool useAll)];
        if (!useAll && possible.Count > 0)
        {
            ChestReward drawn = possible[GameRandom.Range(0, possible.Count)];
            drawn.reward.SetAmount(giving.Amount);
            possible = [drawn];
        }
        foreach (ChestReward reward in possible)
        {
            reward.GiveReward(world);
            if (reward.givenData != null) given.AddSubGiven(reward.givenData);
        }
    }

    protected override void DoWakeUp()
    {
        VisualConfig = RequireChild<ChestVisualConfigCSO>();
        RewardGenerator = RequireChild<AChestRewardGeneratorCSO>();
        base.DoWakeUp();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (RewardType type in processorRewardTypes) World.ContentReferencing.RewardProcessingManager?.RegisterProcessor(type, this);
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (RewardType type in processorRewardTypes) World.ContentReferencing.RewardProcessingManager?.UnregisterProcessor(type, this);
    }
}

/// <summary>What the player sees of a kind of chest.</summary>
public sealed class ChestVisualConfigCSO : ComposedSO
{
    [LocaleKey] public string displayName = "";

    /// <summary>What can be in it, and a word for whoever wants one.</summary>
    [LocaleKey] public string contents = "", about = "";

    public AssetSelector rewardIcon = new();

    /// <summary>The one that falls and opens before the player.</summary>
    public AssetSelector chestAvatar = new();

    public string DisplayName => T._(displayName);

    public string Contents => T._(contents);

    public string About => T._(about);

    public Sprite? RewardIcon => AssetSelector.UseValue<Sprite>(rewardIcon);

    public BaseChestAvatar? ChestAvatar => AssetSelector.UseValue<BaseChestAvatar>(chestAvatar);
}

/// <summary>Draws what is in a chest.</summary>
public abstract class AChestRewardGeneratorCSO : ComposedSO
{
    private ChestRewardSet? _forceRewards;

    /// <summary>The next chest holds these, such as in a lesson.</summary>
    public void SetForceRewards(ChestRewardSet? set) => _forceRewards = set;

    public void ClearForcedRewards() => _forceRewards = null;

    /// <summary>What was forced counts for one chest.</summary>
    public ChestRewardSet GenerateRewards(ChestCSO chest) =>
        _forceRewards is { } forced && forced.rewards.Any(static reward => !reward.IsGiven) ? forced : GenerateMainRewards(chest);

    public abstract ChestRewardSet GenerateMainRewards(ChestCSO chest);

    /// <summary>False if the chest would bring this player nothing of use, so that it should not be sold.</summary>
    public virtual bool IsWorthBuying(ChestCSO chest) => true;

    /// <summary>Whether there is anything in the chest at all.</summary>
    public virtual bool IsWorthOpening(ChestCSO chest) => IsWorthBuying(chest);

    /// <param name="useAll">All of them make up the reward, not one that is drawn.</param>
    public virtual IEnumerable<ChestReward> GenerateProcessorPossibleRewards(
        ChestCSO chest, World world, in GivingRewardData giving, out bool useAll)
    {
        useAll = false;
        return GenerateMainRewards(chest).rewards;
    }
}

/// <summary>A chest that the player has opened.</summary>
public sealed record ChestOpenResult(ChestCSO chest, AChestRewardGeneratorCSO rewardGenerator, ChestRewardSet rewards);

/// <summary>Remembers who wants to hear what is in the chests that wait.</summary>
public sealed class ChestOpenResultRequestQueuer
{
    private readonly Queue<ChestOpenRequest> _openRequestQueue = [];

    public void EnqueueOpenResultRequest(double requestAmount, Action<ChestOpenResult>? onResponse) =>
        _openRequestQueue.Enqueue(new() { Remaining = requestAmount, OnResponse = onResponse });

    /// <summary>Goes to whoever has waited longest.</summary>
    public void ResponseChestOpenResult(ChestOpenResult result)
    {
        if (!_openRequestQueue.TryPeek(out ChestOpenRequest? request)) return;
        if (--request.Remaining <= 0) _openRequestQueue.Dequeue();
        request.OnResponse?.Invoke(result);
    }

    private sealed class ChestOpenRequest
    {
        public double Remaining;
        public Action<ChestOpenResult>? OnResponse;
    }
}
