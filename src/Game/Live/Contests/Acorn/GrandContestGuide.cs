using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

namespace GrandContestFeature;

/// <summary>How many acorns the live events bring.</summary>
public sealed class GrandContestGuideConfig : ComposedSO
{
    public List<EventConfig> eventConfigs = [];

    public void OpenGrandContestPopup() => PopupController.Open<GrandContestGuidePopup>(new GrandContestGuideDetail(this));

    /// <summary>What one kind of event brings.</summary>
    public sealed class EventConfig
    {
        public WorldGameEvent.EventType eventType;

        /// <summary>For each prize, and for each place from the first on; what the last place brings holds for all behind it.</summary>
        public List<double> milestonesPoint = [], leaderboardPoint = [];

        public string DisplayName => GameEventManager.Instance?.WorldGameEvents.FirstOrDefault(known => known.info.eventType == eventType)?.DisplayName ?? "";
    }
}

/// <summary>The guide as tables. Neighbours that bring the same share a row.</summary>
public sealed class GrandContestGuideDetail(GrandContestGuideConfig config)
{
    /// <summary>Which events they are about.</summary>
    public string Events => string.Join(" / ", config.eventConfigs.Select(static entry => entry.DisplayName));

    public IReadOnlyList<GrandContestTableRow> MilestonePointTable { get; } = TableOf(config, static entry => entry.milestonesPoint, isOpen: false);

    public IReadOnlyList<GrandContestTableRow> LeaderboardPointTable { get; } = TableOf(config, static entry => entry.leaderboardPoint, isOpen: true);

    private static List<GrandContestTableRow> TableOf(GrandContestGuideConfig config, Func<GrandContestGuideConfig.EventConfig, List<double>> pointsOf,
        bool isOpen)
    {
        int count = config.eventConfigs.Select(entry => pointsOf(entry).Count).DefaultIfEmpty(0).Max();
        string[] points = [.. Enumerable.Range(0, count)
            .Select(i => string.Join(" / ", config.eventConfigs.Select(entry => pointsOf(entry).Count > i ? $"{pointsOf(entry)[i]}" : "-")))];
        List<GrandContestTableRow> rows = [];
        for (int from = 0, to; from < count; from = to)
        {
            for (to = from + 1; to < count && points[to] == points[from];) to++;
            rows.Add(new(LeaderboardSystem.GetRankText(from + 1, isOpen && to == count ? -1 : to), points[from]));
        }
        return rows;
    }
}

/// <param name="Name">Such as "4 - 10".</param>
public sealed record GrandContestTableRow(string Name, string Points);

public sealed class GrandContestTableRowView : View<GrandContestTableRow>;

public sealed class GrandContestGuideDetailView : View<GrandContestGuideDetail>;

/// <summary>Tells how many acorns each prize and each place of an event brings.</summary>
public sealed class GrandContestGuidePopup : Popup
{
    [Needed] public GrandContestGuideDetailView mainView = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        mainView.Setup(data as GrandContestGuideDetail);
        EndWith(mainView.TearDown);
    }
}
