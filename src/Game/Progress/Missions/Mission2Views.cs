using Engine;
using KZRA.Core.MVC;
using KZRA.Core.Poolings;
using OstrelExtra;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using SmartSpawner;
using Varrow;
using Varrow.Idle;
using Varrow.Scripts.SoundManager;

/// <summary>One mission of a list: how far it is, and the button that claims it.</summary>
public sealed class Mission2DataView : LifeCycleView<Mission2Data>
{
    private static readonly string[] Filters = ["default", "state", "progress"];

    /// <summary>Shows the mission itself.</summary>
    public Mission2View? missionView;

    /// <summary>Tells of the prize when it is touched.</summary>
    public IComposedRewardInfoButtonCaller? prize;

    public override IReadOnlyList<string> BindingFilters => Filters;

    public bool IsAccepted => Data is { IsAccepted: true };
    public bool IsCompleted => Data is { IsCompleted: true };
    public bool IsClaimed => Data is { IsClaimed: true };
    public bool IsClaimable => Data is { IsClaimable: true };
    public double TargetValue => Data?.TargetValue ?? 0;
    public double InitialValue => Data?.InitialValue ?? 0;
    public double CurrentValue => IsCompleted ? TargetValue : Data?.CurrentValue ?? 0;

    /// <summary>How far the mission has come, from 0 to 1.</summary>
    public float ProgressRatio => TargetValue <= 0 || TargetValue == InitialValue ? 0 : (float)((CurrentValue - InitialValue) / (TargetValue - InitialValue));

    /// <summary>The reached part of the target, by the numbers that are shown. What the player had before counts, too.</summary>
    public float ShownRatio => TargetValue <= 0 ? 0 : (float)(CurrentValue / TargetValue);

    public string? Description => Data?.GetDescription();

    /// <summary>Why it doesn't get on; null if it does.</summary>
    public string? ObstacleText => IsCompleted ? null : Obstacle?.Text;

    public bool HasObstacle => ObstacleText != null;

    public Sprite? Picture => Data?.Mission.Picture;

    public Sprite? RewardIcon => Reward?.PreviewReward.Icon;

    public double RewardAmount => Reward?.GetAmount() ?? 0;

    /// <summary>A single chest needs no number.</summary>
    public bool HasRewardAmount => Reward != null && !(RewardTypeUtils.IsChest(Reward.Type) && RewardAmount == 1);

    /// <summary>There is a place to work on it.</summary>
    public bool HasRedirect => Data?.Mission.Redirect is not (null or Mission2Redirect_None);

    private IComposedReward? Reward => Data?.Rewards.FirstOrDefault();

    private Mission2Obstacle? Obstacle => Data?.Mission.Extras.OfType<Mission2Obstacle>().FirstOrDefault();

    public void Claim()
    {
        if (Data is not { } data) return;
        if (data.TryClaim(null, (_, reward, given) => reward.SpawnUIFX(Transform.Position, given, false)))
            SoundManager.Play(AudioClipLocatorEnum.ProcessGold);
        else if (data.IsClaimed)
            Logger.Error<Mission2DataView>("Mission already claimed {0} - {1}", data.ID, Description);
    }

    protected override void DoOnSetup()
    {
        missionView.OrNull()?.Setup(Data!.Mission);
        if (Reward is { } reward) prize.OrNull()?.Setup(reward);
        Listen(Data!.OnAccepted, OnStateChanged);
        Listen(Data.OnCompleted, OnStateChanged);
        Listen(Data.OnClaimed, OnStateChanged);
        Listen(Data.OnMetaChanged, OnStateChanged);
        Listen(Data.OnValueChanged, OnProgressChanged);
        Listen(Obstacle?.condition, OnProgressChanged);
    }

    protected override void DoOnTearDown()
    {
        missionView.OrNull()?.TearDown();
        prize.OrNull()?.TearDown();
    }

    private void OnStateChanged() => TriggerChanged("state");

    private void OnProgressChanged() => TriggerChanged("progress");
}

/// <summary>A press leads the player to where the mission is worked on.</summary>
public sealed class Mission2View : ComposedSOView<Mission2>
{
    public void OnMainMiniViewPressed() => Data?.Redirect?.Redirect(Data);
}

public class Mission2SetView : ComposedSOView<Mission2Set>;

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

/// <summary>Gives each view the set that it shows, and hides those whose set the world lacks.</summary>
public sealed class Mission2ManagerView_SetInjector : ComposedSOView<Mission2Manager>
{
    public List<Entry> entries = [];

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        foreach (Entry entry in entries)
        {
            // Without the set, too: the view may still hold that of another world.
            Mission2Set? set = Data!.GetMissionSet(entry.setID);
            entry.setView.Setup(set!);
            entry.setView.Object.Active = set != null;
        }
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        foreach (Entry entry in entries) entry.setView.TearDown();
    }

    public sealed class Entry
    {
        public string setID = "";
        [Needed] public Mission2SetView setView = null!;
    }
}

/// <summary>Gives a view the missions of the world that the player sees.</summary>
public sealed class Mission2ManagerMainInjector : SimpleInjector<Mission2Manager, LifeCycleView<Mission2Manager>>
{
    protected override Mission2Manager? Data => World.Shown?.Mission2Manager;

    protected override bool FollowsPlayer => true;
}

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
