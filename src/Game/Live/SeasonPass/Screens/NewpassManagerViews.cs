/*
 * Supplies the season buttons beside the world and the counts of what waits behind them. The first
 * view gathers the current passes of the managers shown in the main UI, refreshes when one of them
 * changes its pass, and hands the spawner a pass's own prefab where it has one. The second adds
 * unclaimed prizes to claimable goals and refreshes when levels, claims or missions change.
 */
using Engine;
using KZRA.Core.MVC;
using SmartSpawner;

/// <summary>The seasons that have a button beside the world. As a target provider it knows those that bring a button of their own.</summary>
public sealed class NewpassMainManagerView_OpenerButtons : View<NewpassMainManager>, ISpawnerTargetProvider
{
    /// <summary>
    /// Built anew on each read; OfType drops the null of a manager that has no current pass.
    /// </summary>
    public IReadOnlyList<Newpass> Passes => [.. Managers.Select(static manager => manager.CurrentPass).OfType<Newpass>()];

    public bool HasAny => Passes.Count > 0;

    private IEnumerable<ANewpassManager> Managers => Data?.GetAllNewpassManagers.Where(static manager => manager.MainConfig.ShowInMainUI) ?? [];

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data is Newpass { VisualConfig.MainButtonOverridePrefab: not null };

    /// <summary>
    /// The cast relies on ShouldProvidePrefabFor having accepted the same data first.
    /// </summary>
    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => ((Newpass)data!).VisualConfig.MainButtonOverridePrefab;

    protected override void Follow(NewpassMainManager data)
    {
        foreach (ANewpassManager manager in Managers) Listen(manager.OnCurrentPassChanged, TriggerChangedAll);
    }
}

/// <summary>Says how much waits: one of these buttons, and the pages of prizes and goals.</summary>
public sealed class NewpassOpenerButtonView : ANewpassView
{
    public bool HasReady => ReadyCount > 0;

    public int ReadyCount => ReadyPrizeCount + ReadyGoalCount;

    public bool HasReadyPrize => ReadyPrizeCount > 0;

    public int ReadyPrizeCount => Data?.Levels.UnclaimedCount ?? 0;

    public bool HasReadyGoal => ReadyGoalCount > 0;

    /// <summary>
    /// Without missions this is 0, so two prizes alone give a ReadyCount of 2.
    /// </summary>
    public int ReadyGoalCount => Data?.Missions?.OpenDatas.Count(static data => data.IsClaimable) ?? 0;

    protected override void Follow(Newpass data)
    {
        Listen(data.Levels.OnRewardClaimChanged, TriggerChanged_Dynamic);
        Listen(data.Levels.OnLevelChanged, TriggerChanged_Dynamic);
        // Goals are counted afresh on each read, so completing or claiming one only has to trigger
        // a redraw.
        foreach (Mission2SetProcessorListener news in data.Missions?.MissionSets.SelectMany(static set => set.Processors)
            .OfType<Mission2SetProcessorListener>() ?? [])
        {
            Listen(news.OnMissionCompleted, TriggerChanged_Dynamic);
            Listen(news.OnMissionClaimed, TriggerChanged_Dynamic);
        }
    }
}
