using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using SmartSpawner;
using Varrow.Idle;

/// <summary>The levels of a pass beside each other.</summary>
public sealed class NewpassLevelList : View<NewpassLevels>
{
    private const float ScrollSeconds = 0.65f;

    [Needed] public SmartListSpawner spawner = null!;
    [Needed] public UiScroll scroll = null!;

    private int _levelCount;

    /// <summary>Brings the first reward that waits into the middle; if none does, the next level.</summary>
    public void ScrollToCurrentLevel() => this.WaitForNextFrame(() =>
    {
        NewpassLevelView[] views = [.. spawner.Views.Cast<NewpassLevelView>()];
        if ((views.FirstOrDefault(static view => view.CanClaimAny)
            ?? views.FirstOrDefault(static view => !view.IsReached) ?? views.LastOrDefault()) is { } first)
            scroll.TweenPosition(UIUtils.CalculateScrollNormalized(scroll, first.UiRect!, RectPivot.Center, RectPivot.Center), ScrollSeconds);
    });

    protected override void Follow(NewpassLevels data)
    {
        _levelCount = 0;
        Listen(data.OnLevelChanged, Refresh);
        EndWith(spawner.SmartDespawn);
        Refresh();
    }

    private void Refresh()
    {
        NewpassLevels levels = Data!;
        int count = levels.GetChild<NewpassLevelsToDisplayHandler>()?.GetNumLevelsToDisplay()
            ?? (levels.isTrueInfiniteLevels ? Math.Max(levels.FixedLevelCount, levels.LevelIndex) + 1 : levels.FixedLevelCount);
        if (count == _levelCount) return;
        _levelCount = count;
        spawner.SmartSpawn(Enumerable.Range(0, count).Select(levels.GetLevelData));
    }
}

/// <summary>Whether the player is through with a pass, and all that waits there.</summary>
public sealed class NewpassLevelsView : View<NewpassLevels>
{
    /// <summary>Everything is reached and taken, so the next pass may begin.</summary>
    public bool CanCompletePass => Data is { Pass: { HasPremium: true, Manager.MainConfig.AllowPrematureNextPass: true } }
        && Data.LevelIndex >= Data.FixedLevelCount && !Data.HasAnyUnclaimedFixedReward();

    /// <summary>More than one touch takes.</summary>
    public bool HasSeveralUnclaimed => Data is { UnclaimedCount: > 1 };

    /// <summary>One reward after another flies home; then the chests open together.</summary>
    public void ClaimAll()
    {
        if (Data is not { } levels) return;
        World? world = levels.Universe.MainWorld;
        List<(IComposedReward, GivenRewardData)> given = [];
        using (new RewardContextual.RewardContextScope("game_pass_reward")) levels.ClaimAllRemainingRewards(world, (reward, one) => given.Add((reward, one)));
        Executor.Instance.Delay(RewardCommons.SpawnUIFXInTurn(given, withAmountText: false), () => NewpassEnd.OpenChests(world));
    }

    protected override void Follow(NewpassLevels data)
    {
        Listen(data.OnLevelChanged, TriggerChangedAll);
        Listen(data.OnRewardClaimChanged, TriggerChangedAll);
    }
}

/// <summary>The bar of a pass: it fills from what the player saw last to what there is now.</summary>
public sealed class NewpassLevelsView_RankEffect : View<NewpassLevels>
{
    /// <summary>How many seconds a whole level takes to fill.</summary>
    private const double LevelSeconds = 0.8;

    /// <summary>Others only show what this one has reached.</summary>
    public bool isMainSetter;

    /// <summary>Raised when the view shows that another level is reached.</summary>
    public DesignerEvent? levelUpFX;

    private int _shownLevel;

    public int DisplayLevel => Data?.LastSeenLevelIndex ?? 0;

    public bool DisplayLevelMaxed => DisplayLevel >= Data?.MaxLevel;

    public double DisplayPointValue => Math.Floor(Data?.LastSeenXP ?? 0);

    public double DisplayMaxPointValue => Data?.xpToLevelUp ?? 0;

    public float DisplayPointProgress => Data == null ? 0 : (float)(Data.LastSeenXP / Data.xpToLevelUp);

    protected override void Follow(NewpassLevels data)
    {
        _shownLevel = DisplayLevel;
        Listen(data.OnSeenChanged, OnSeenChanged);
    }

    protected override void OnUpdate()
    {
        if (isMainSetter) Data?.Watch(FrameTime.Step / LevelSeconds);
    }

    private void OnSeenChanged()
    {
        if (DisplayLevel > _shownLevel) levelUpFX?.Invoke();
        _shownLevel = DisplayLevel;
        TriggerChanged_Dynamic();
    }
}

/// <summary>What follows behind the last level: each brings the same, so they stand together.</summary>
public sealed class NewpassInfiniteLevelView : View<NewpassLevels>
{
    public bool HasInfiniteLevels => Data is { isTrueInfiniteLevels: false, onlyUseFixedLevels: false };

    public int MaxInfiniteLevelCount => Data?.rewardableInfiniteLevels ?? 1;

    public int ReachedInfiniteLevelCount => Data == null ? 0 : Math.Clamp(Data.LevelIndex - Data.FixedLevelCount, 0, MaxInfiniteLevelCount);

    public float ReachedInfiniteLevelProgress => (float)ReachedInfiniteLevelCount / MaxInfiniteLevelCount;

    /// <summary>How many of the reached levels have something to claim.</summary>
    public int RemainingInfiniteLevelCount => Levels.Count(static level => level.HasAnyUnclaimedReward);

    public bool AnyRemainingInfiniteLevel => RemainingInfiniteLevelCount > 0;

    private IEnumerable<NewpassLevelData> Levels =>
        Enumerable.Range(Data?.FixedLevelCount ?? 0, ReachedInfiniteLevelCount).Select(index => Data!.GetLevelData(index));

    /// <summary>Takes what waits; if nothing does, it tells what a season's parcel can hold.</summary>
    public void OnRewardPressed()
    {
        if (!AnyRemainingInfiniteLevel)
        {
            NewpassChestInfoPopup.Open();
            return;
        }
        using RewardContextual.RewardContextScope scope = new("new_pass_infinite_level_reward");
        foreach (NewpassLevelData level in Levels.ToArray())
        {
            level.TryClaim(false, Data!.Universe.MainWorld, Show);
            level.TryClaim(true, Data.Universe.MainWorld, Show);
        }

        void Show(IComposedReward reward, GivenRewardData given) => reward.SpawnUIFX(Transform.Position, given, false);
    }

    protected override void Follow(NewpassLevels data)
    {
        Listen(data.OnLevelChanged, TriggerChangedAll);
        Listen(data.OnRewardClaimChanged, TriggerChangedAll);
    }
}
