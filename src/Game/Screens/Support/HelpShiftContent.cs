using System.Globalization;
using Brackwen.StatisticsFeature;
using Engine;
using Varrow;
using Varrow.Idle;
using Varrow.Server;
using static Brackwen.StatisticsFeature.WorldStatistic;

/// <summary>What the help desk sees beside a player's question.</summary>
internal sealed class HelpShiftContent
{
    private const int CaseIdLength = 12;

#if DEBUG
    private const string DevBuild = "true";
#else
    private const string DevBuild = "false";
#endif

    private static readonly (string Id, WorldStatistic Statistic)[] Statistics =
    [
        ("order_processed", OrdersProcessed), ("diamond_spent", DiamondSpent), ("bizpoint_spent", BizPointSpent),
            ("tree_chopped", TreesChopped),
        ("tree_planted", TreesPlanted), ("chest_opened", TotalChestsOpened), ("premium_chest_opened", PremiumChestsOpened),
        ("biz_chest_opened", BizChestOpened), ("ws_chest_opened", WorkshopChestOpened), ("diamond_earned", DiamondEarned),
        ("bizpoint_earned", BizPointEarned), ("reputation_earned", ReputationEarned),
    ];

    private readonly Dictionary<string, HelpShiftField> _fields = [];

    private HelpShiftContent() { }

    /// <summary>Anew for each question, which gets a number of its own.</summary>
    public static IReadOnlyDictionary<string, HelpShiftField> GetCifs()
    {
        HelpShiftContent content = new();
        content.AddPlayer();
        content.AddDevice();
        Universe? universe = Universe.Instance;
        content.AddNumber("join_event_count", universe?.JoinEventCount ?? 0);
        content.AddLine("ww_recent_milestone", GetMilestone(universe?.Worlds.ElementAtOrDefault(1)));
        content.AddLine("medieval_recent_milestone", GetMilestone(universe?.Worlds.ElementAtOrDefault(2)));
        if (universe?.MainWorld is { } main) content.AddWorld("main_", main);
        if (universe?.LteWorld is { } lte) content.AddWorld("ww_", lte);
        return content._fields;
    }

    private void AddPlayer()
    {
        AddLine("support_id", Guid.NewGuid().ToString()[^CaseIdLength..]);
        AddLine("user_id", Client.UserId);
        AddLine("appsflyer_id", Analytics.GetClient<AppsflyerAnalytics>()?.AFID);
        AddNumber("rvs", Mediation.WatchVideoCount);
        AddNumber("play_time", Analytics.TimePlayedSeconds);
        AddNumber("purchasesum", Store.PaymentSum);
        _fields["purchases"] = new("ml", string.Join(',', EmailContent.iaps));
    }

    private void AddDevice()
    {
        AddLine("application", "Brackwen Inc");
        AddLine("app_bundle", Utils.GetPackageName());
        AddLine("appversion", Settings.VersionString);
        AddLine("device_model", Device.Model);
        // The desk sorts letters by this word. It is not spelt like the one that servers get.
        AddLine("platform", "Android");
        _fields["dev_build"] = new("b", DevBuild);
        AddLine("operating_system", Environment.OSVersion.VersionString);
        AddLine("language", CultureInfo.GetCultureInfo(Device.Language).EnglishName);
        AddLine("install_time_str", Settings.InstallTime.ToString("O", CultureInfo.InvariantCulture));
        AddLine("feedback_time_str", WallClock.Now.ToString("O", CultureInfo.InvariantCulture));
    }

    private void AddWorld(string prefix, World world)
    {
        IReadOnlyList<Supervisor> supervisors = world.SupervisorManager.AllSupervisors;
        AddNumber(prefix + "evolve", world.PrestigeIndex);
        AddNumber(prefix + "gold", world.Gold);
        AddNumber(prefix + "diamond", Math.Truncate(world.GetCurrency(Currency.Diamond)));
        AddNumber(prefix + "bizpoint", Math.Truncate(world.GetCurrency(Currency.BizPoint)));
        AddNumber(prefix + "reputation", world.IsMainWorld ? Math.Truncate(world.GetCurrency(Currency.Reputation)) : 0);
        AddNumber(prefix + "managers",
            supervisors.Count(static supervisor => supervisor.IsHired));
        AddNumber(prefix + "manager_total_levels",
            supervisors.Sum(static supervisor => supervisor.GrowthModule.ActualLevel.Value));
        foreach ((string id, WorldStatistic statistic) in Statistics) AddNumber(prefix + id, world.Statistics[statistic]);
    }

    private static string GetMilestone(World? world) => world?.GameEvent is { } running ? $"{running.CurrMileIndex} ({running.LiveData.ID})" : "";

    private void AddNumber(string id, double value) => _fields[id] = new("n", value.ToString(CultureInfo.InvariantCulture));

    private void AddLine(string id, string? value) => _fields[id] = new("sl", value ?? "");
}
