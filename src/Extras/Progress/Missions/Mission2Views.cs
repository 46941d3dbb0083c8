using Engine;
using KZRA.Core.Poolings;
using OstrelExtra;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using SmartSpawner;

/// <summary>A row for each mission that the set shows.</summary>
public sealed class Mission2SetView_MissionList : ComposedSOView<Mission2Set>
{
    [Needed] public Transform viewsRoot = null!;
    [Needed] public Mission2DataView missionDataViewPrefab = null!;

    private readonly List<Mission2DataView> _views = [];

    /// <summary>In the order of the missions.</summary>
    public IReadOnlyList<Mission2DataView> Views => _views;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Data!.OnMissionListChanged, Refresh);
        Refresh(Data);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        ObjectPooling.DespawnViews(_views);
    }

    private void Refresh(Mission2Set set)
    {
        ObjectPooling.DespawnViews(_views);
        foreach (Mission2Data data in set.MissionDatas)
        {
            Mission2DataView view = ObjectPooling.Spawn(missionDataViewPrefab, viewsRoot)!;
            view.Setup(data);
            _views.Add(view);
        }
    }
}

/// <summary>Shows a set by the view that it has chosen itself.</summary>
public sealed class Mission2SetView_SetViewSpawner : ComposedSOView<Mission2Set>, ISpawnerTargetProvider
{
    [Needed] public SmartListSpawner spawner = null!;

    bool ISpawnerTargetProvider.ShouldProvidePrefabFor(ISmartSpawner asking, object? data, int index) => data is Mission2Set;

    EngineObject? ISpawnerTargetProvider.ProvidePrefab(ISmartSpawner asking, object? data, int index) => (data as Mission2Set)?.VisualConfig?.SetViewPrefab;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        spawner.SmartSpawn([Data]);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        spawner.SmartDespawn();
    }
}

public sealed class Mission2ManagerVisualConfigView : ComposedSOView<Mission2ManagerVisualConfig>
{
    public string DisplayName => Data?.DisplayName ?? "";
}

/// <summary>How a mission shows its prize.</summary>
public sealed class Mission2DisplayConfigCSO : ComposedSO
{
    public AssetSelector rewardIcon = new();

    public Sprite? RewardIcon => AssetSelector.UseValue<Sprite>(rewardIcon);
}

public sealed class Mission2DisplayConfigCSOView : ComposedSOView<Mission2DisplayConfigCSO>
{
    public Sprite? RewardIcon => Data?.RewardIcon;
}

public sealed class Mission2RewardsView : ComposedSOView<Mission2Rewards>;

public sealed class Mission2RewardsSwitchView : ComposedSOView<Mission2RewardsSwitch>
{
    public bool HasData => Data != null;
    public ConditionGroupCSO? SwitchCondition => Data?.SwitchCondition;
    public IComposedReward? FirstReward_0 => Data?.FirstReward_0;
    public IComposedReward? FirstReward_1 => Data?.FirstReward_1;
}

/// <summary>How often a mission was done, of how many times.</summary>
public sealed class Mission2ExtraRepetitionView : ComposedSOView<Mission2ExtraRepetition>
{
    public int CompletedCount => Data?.CompletedCount ?? 0;
    public int MaxCompleteCount => Data?.MaxCompleteCount ?? 0;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Data?.OnCompleteCountChanged, TriggerChangedAll);
    }
}

public sealed class Mission2ManagerView : ComposedSOView<Mission2Manager>;

/// <summary>Brings the first reward that waits into view.</summary>
public sealed class MissionListAutoScroll : SceneComponent
{
    private const float Delay = 0.1f, Seconds = 0.3f;

    [Needed] public Mission2SetView_MissionList missionList = null!;
    [Needed] public UiScroll scrollRect = null!;

    protected override void OnEnabled() => this.WaitUntil(() => missionList.Views.Count > 0, () => this.Delay(Delay, Scroll));

    protected override void OnDisabled() => StopRoutines();

    private void Scroll()
    {
        if (missionList.Views.FirstOrDefault(static view => view.IsClaimable)?.UiRect is not { } row) return;
        scrollRect.TweenPosition(UIUtils.CalculateScrollNormalized(scrollRect, row, RectPivot.TopMid, RectPivot.TopMid), Seconds);
    }
}
