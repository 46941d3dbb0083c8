using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>What a level of a season pass brings.</summary>
public sealed class NewpassLevelConfig
{
    public RewardCSO? freeReward;

    /// <summary>The reward for players who have paid for the pass.</summary>
    public RewardCSO? premiumReward;

    public RewardCSO? FreeReward => freeReward;

    public RewardCSO? PremiumReward => premiumReward;
}

/// <summary>The ladder of a season pass: how far the player has come, and what of it was taken.</summary>
public sealed class NewpassLevels : ComposedSO, INewpassChild
{
    private const string DatasKey = "LevelDatas";

    public int startLevelIndex;

    /// <summary>How many points each level takes.</summary>
    public double xpToLevelUp;

    /// <summary>How many levels follow the last authored one. Each of them brings the same reward.</summary>
    public int rewardableInfiniteLevels = 20;

    /// <summary>The levels behind the last one never end.</summary>
    public bool isTrueInfiniteLevels;

    /// <summary>No levels follow behind the last one.</summary>
    public bool onlyUseFixedLevels;

    public List<NewpassLevelConfig> levelConfigs = [];

    /// <summary>The player has reached all of these.</summary>
    public DesignerEvent? onLastLevel;

    public NewpassLevelConfig infiniteLevelConfig = new();

    [Reset] private readonly Dictionary<int, NewpassLevelData> _levelDatas = [];

    public CallbackList<NewpassLevels> OnXPChanged { get; set; } = new();
    public CallbackList<NewpassLevels> OnLevelChanged { get; set; } = new();

    /// <summary>Something can be taken, or was.</summary>
    public CallbackList<NewpassLevels> OnRewardClaimChanged { get; set; } = new();

    /// <summary>The player has watched more of what has come.</summary>
    public CallbackList<NewpassLevels> OnSeenChanged { get; set; } = new();

    public Newpass Pass { get; private set; } = null!;

    public NewpassLevelsRewardNoti Noti { get; private set; } = null!;

    /// <summary>How many levels the player has reached.</summary>
    [field: Saved("LevelIndex")] public int LevelIndex { get; private set; }

    /// <summary>Since the pass has begun.</summary>
    [field: Saved("TotalXP")] public double TotalXP { get; private set; }

    /// <summary>How many points the player has on the way to the next level.</summary>
    [field: Saved("CurrentXP")] public double CurrentXP { get; private set; }

    /// <summary>What the player has watched so far.</summary>
    [field: Reset] public int LastSeenLevelIndex { get; private set; }

    [field: Reset] public double LastSeenXP { get; private set; }

    /// <summary>The level and the points that the player has seen, as one number in levels.</summary>
    public double SeenLevels => LastSeenLevelIndex + LastSeenXP / xpToLevelUp;

    /// <summary>For what the last level was reached, in reports.</summary>
    [field: Reset] public string XPContext { get; private set; } = "";

    /// <summary>The levels that anybody has asked for, by their number.</summary>
    public IReadOnlyDictionary<int, NewpassLevelData> LevelDatas => _levelDatas;

    /// <summary>How many rewards wait to be claimed.</summary>
    public int UnclaimedCount => Enumerable.Range(0, LevelIndex).Select(GetLevelData)
        .Sum(static level => (level.HasUnclaimedFreeReward ? 1 : 0) + (level.HasUnclaimedPremiumReward ? 1 : 0));

    public int FixedLevelCount => levelConfigs.Count;

    public int MaxLevel => onlyUseFixedLevels ? FixedLevelCount : isTrueInfiniteLevels ? int.MaxValue : FixedLevelCount + rewardableInfiniteLevels;

    public bool IsLevelMaxed => LevelIndex >= MaxLevel;

    public void SetXPContext(string context) => XPContext = context;

    /// <param name="context">What it was for, for reports.</param>
    public void AddXP(double xp, string? context)
    {
        if (xpToLevelUp <= 0)
        {
            Logger.Error<NewpassLevels>("{0} says no xpToLevelUp", this);
            return;
        }
        int before = LevelIndex;
        TotalXP += xp;
        CurrentXP += xp;
        for (; CurrentXP >= xpToLevelUp && !IsLevelMaxed; LevelIndex++) CurrentXP -= xpToLevelUp;
        OnXPChanged.Invoke(this);
        if (LevelIndex == before) return;
        OnLevelChanged.Invoke(this);
        if (context is not (null or NewPassXPContextual.Unset)) XPContext = context;
        Analytics.OnNewPassProgress(Pass);
        if (before >= FixedLevelCount || LevelIndex < FixedLevelCount) return;
        onLastLevel?.Invoke();
        Analytics.OnNewPassFinish(Pass);
    }

    public NewpassLevelData GetLevelData(int index)
    {
        if (!_levelDatas.TryGetValue(index, out NewpassLevelData? data)) _levelDatas[index] = data = new(this, index);
        return data;
    }

    public bool HasAnyUnclaimedReward() => HasAnyUnclaimedReward(0, LevelIndex - 1);

    /// <summary>Whether they are reached or not.</summary>
    /// <param name="to">Counts too.</param>
    public bool HasAnyUnclaimedReward(int from, int to)
    {
        for (int i = from; i <= to; i++)
            if (GetLevelData(i).HasAnyUnclaimedReward) return true;
        return false;
    }

    public bool HasAnyUnclaimedFixedReward() => HasAnyUnclaimedReward(0, Math.Min(LevelIndex, FixedLevelCount) - 1);

    public bool HasAnyUnclaimedInfiniteReward() => HasAnyUnclaimedReward(FixedLevelCount, LevelIndex - 1);

    /// <summary>Gives what was reached and not taken. Whoever calls it sees to the chests: they wait for <see cref="RewardCommons.OnBatchingEnded"/>.</summary>
    public void ClaimAllRemainingRewards(World? world, Action<IComposedReward, GivenRewardData>? onRewardClaimed)
    {
        using RewardCommons.BatchingScope batch = new();
        for (int i = 0; i < LevelIndex; i++)
        {
            GetLevelData(i).TryClaim(false, world, onRewardClaimed);
            GetLevelData(i).TryClaim(true, world, onRewardClaimed);
        }
    }

    /// <summary>Puts everything back to the beginning of the pass. For developers.</summary>
    public void Test_ResetLevelAndRewards() => BeginAt(0);

    void INewpassChild.OnPassRenew(Newpass pass) => BeginAt(startLevelIndex);

    void INewpassChild.OnPassEnd(Newpass pass)
    {
        using RewardContextual.RewardContextScope scope = new(pass.analyticsContext);
        List<GivenRewardData> left = [];
        ClaimAllRemainingRewards(Universe.MainWorld, (_, given) => left.Add(given));
        if (left.Count > 0) PopupQueuer.Instance.Queue(new(typeof(NewpassEndPopup)) { data = new NewpassEnd(pass, left), outlastsTrips = true });
    }

    protected override void OnParentSet() => Pass = RequireNearestParent<Newpass>();

    protected override void DoWakeUp()
    {
        Noti = RequireChild<NewpassLevelsRewardNoti>();
        base.DoWakeUp();
    }

    protected override void DoResume()
    {
        base.DoResume();
        (LastSeenLevelIndex, LastSeenXP) = (LevelIndex, CurrentXP);
        Listen(Pass.OnPremiumChanged, InvokeRewardClaimChanged);
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PersistentData records = new();
        foreach (NewpassLevelData level in _levelDatas.Values) records.Store(level);
        data.Set(DatasKey, records);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _levelDatas.Clear();
        foreach ((string level, object? record) in data.Get<PersistentData?>(DatasKey) ?? [])
            if (int.TryParse(level, out int index) && record is PersistentData saved) GetLevelData(index).LoadPersistentData(saved);
    }

    /// <summary>Notes that the player watches how the points come.</summary>
    /// <param name="levels">How much of a level passes, at most.</param>
    internal void Watch(double levels)
    {
        bool isLast = LastSeenLevelIndex >= LevelIndex;
        if (isLast && LastSeenXP >= CurrentXP) return;
        LastSeenXP = Math.Min(LastSeenXP + levels * xpToLevelUp, isLast ? CurrentXP : xpToLevelUp);
        if (!isLast && LastSeenXP >= xpToLevelUp) (LastSeenLevelIndex, LastSeenXP) = (LastSeenLevelIndex + 1, 0);
        OnSeenChanged.Invoke(this);
    }

    internal void InvokeRewardClaimChanged() => OnRewardClaimChanged.Invoke(this);

    private void BeginAt(int level)
    {
        TotalXP = CurrentXP = LastSeenXP = 0;
        LevelIndex = LastSeenLevelIndex = level;
        // Rows that are open go on with them.
        foreach (NewpassLevelData data in _levelDatas.Values) data.BeginAnew();
        OnXPChanged.Invoke(this);
        OnLevelChanged.Invoke(this);
        InvokeRewardClaimChanged();
    }
}
