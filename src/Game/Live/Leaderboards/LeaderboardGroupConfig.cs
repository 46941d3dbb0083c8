using GenericEvent;
using KZRA.Core.CallbackLists;
using RemoteConfig;
using Varrow.Server;

/// <summary>Places of a leaderboard that win the same.</summary>
public sealed class LeaderboardGroupConfig
{
    private const string KeyPrefix = "#rc#";

    /// <summary>Names that servers used before rewards had keys.</summary>
    private static readonly Dictionary<string, string> OlderNames = new()
    {
        ["chest_smallitem"] = "w1@item_chest_small",
        ["chest_bigitem"] = "w1@item_chest_big",
        ["chest_deluxeitem"] = "w1@item_chest_deluxe",
        ["chest_workshop"] = "w1@workshop_chest",
        ["chest_raretree"] = "w1@rare_tree_chest",
        ["chest_premiumtree"] = "w1@premium_tree_chest",
        ["chest_biz"] = "w1@biz_chest",
        ["chest_premium"] = "w1@premium_chest",
        ["chest_legendary"] = "w1@legendary_chest",
        ["diamond"] = "w1@diamond",
    };

    private readonly List<IComposedReward> _rewards = [];

    public CallbackList<LeaderboardGroupConfig> OnComposedRewardsChanged { get; set; } = new();

    /// <summary>The group's place among the groups of the leaderboard.</summary>
    public int Index { get; private set; }

    public int RankFrom { get; private set; }

    /// <summary>Below 0 for a group without an end.</summary>
    public int RankTo { get; private set; }

    /// <summary>The score without which a place counts as the next group; 0 for none.</summary>
    public double CashRequire { get; private set; }

    public IReadOnlyList<IComposedReward> ComposedRewards => _rewards;

    public GivingRewardData FirstReward => _rewards.FirstOrDefault()?.PreviewReward ?? default;

    /// <summary>Those that count at the moment, as screens show them.</summary>
    public IEnumerable<EventPreviewReward> Prizes =>
        _rewards.Where(static reward => reward.IsActive).Select(static reward => new EventPreviewReward(reward.PreviewReward));

    public string AnalyticsName => LeaderboardSystem.GetRankText(RankFrom, RankTo);

    /// <summary>Reads all groups of a contest, from the first place on.</summary>
    public static IReadOnlyList<LeaderboardGroupConfig> ReadAll(IReadOnlyDictionary<string, object?> contest)
    {
        List<LeaderboardGroupConfig> groups = [];
        foreach (Dictionary<string, object?> entry in contest.GetObjects("leaderboard_groups"))
        {
            LeaderboardGroupConfig group =
                new() { RankFrom = entry.GetWhole("rank_from"), RankTo = entry.GetWhole("rank_to"), CashRequire = entry.GetNumber("score_require") };
            group._rewards.AddRange(GEventUtils.ReadRewards(entry));
            groups.Add(group);
        }
        Order(groups);
        return groups;
    }

    /// <summary>Puts groups in the order of their places, and numbers them.</summary>
    public static void Order(List<LeaderboardGroupConfig> groups)
    {
        groups.Sort(Leaderboard.GroupSort);
        for (int i = 0; i < groups.Count; i++) groups[i].SetIndex(i);
    }

    public void SetIndex(int index) => Index = index;

    public void ReadFromServerData(IReadOnlyDictionary<string, object?> data)
    {
        (RankFrom, RankTo, CashRequire) = (data.GetWhole("rank_from"), data.GetWhole("rank_to"), data.GetNumber("cash_require"));
        if (data.GetValueOrDefault("rewards") is not Dictionary<string, object?> rewards) return;
        _rewards.Clear();
        _rewards.AddRange(rewards.Keys.Select(name => CreateReward(name, rewards.GetNumber(name))).OfType<IComposedReward>());
        OnComposedRewardsChanged.Invoke(this);
    }

    /// <summary>Null, and a line in the log, for a name that nobody knows.</summary>
    public static string? CalculateRemoteConfigRewardKey(string rewardName) =>
        rewardName.StartsWith(KeyPrefix, StringComparison.Ordinal) ? rewardName[KeyPrefix.Length..] : Migrate_OldRewardNameToRCRewardName(rewardName);

    /// <inheritdoc cref="CalculateRemoteConfigRewardKey"/>
    public static string? Migrate_OldRewardNameToRCRewardName(string oldName)
    {
        if (OlderNames.TryGetValue(oldName, out string? key)) return key;
        Logger.Error<LeaderboardGroupConfig>("Reward name " + oldName + " not implemented");
        return null;
    }

    private static IComposedReward? CreateReward(string name, double amount) =>
        CalculateRemoteConfigRewardKey(name) is { } key ? RewardRemoteConfig.Create(key, amount) : null;
}

/// <summary>What stands above the players of neighbouring groups that ask for the same score.</summary>
public sealed class LeaderboardGroupHeader
{
    public int RankFrom { get; internal set; }

    /// <summary>Below 0 without an end.</summary>
    public int RankTo { get; internal set; }

    public double CashRequire { get; internal set; }

    public List<LeaderboardGroupConfig> Groups { get; } = [];
}
