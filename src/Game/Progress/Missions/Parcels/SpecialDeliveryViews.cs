using Engine;
using KZRA.Core.Poolings;
using OstrelExtra.Composition;
using SpecialDelivery.NewMilestone;
using Varrow;
using Varrow.Idle;

namespace SpecialDelivery;

/// <summary>How far the player is with the deliveries.</summary>
public class SpecialDeliveryCSOView : ComposedSOView<SpecialDeliveryManager>
{
    public int Level => Data?.level.Level ?? 1;

    public bool IsMax => Data?.LevelMaxed?.Meets == true;

    public bool IsActiveMilestone => IsMax && Data!.milestoneManager.isActive.Value;

    public void OpenRewardsPopup() => PopupController.Instance?.Show<SpecialDeliveryRewardsPopup>(data: Data, pauseCurrent: false);

    public void OpenMilestonePopup() => PopupController.Instance?.Show<SpecialDeliveryMilestonePopup>(data: Data?.milestoneManager, pauseCurrent: false);

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        if (Data != null) Follow(Data, true);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        if (Data != null) Follow(Data, false);
    }

    protected virtual void Follow(SpecialDeliveryManager manager, bool follow)
    {
        manager.Changed -= TriggerChangedAll;
        if (follow) manager.Changed += TriggerChangedAll;
    }
}

/// <summary>The way to the next prize for a level. It stays full until that is taken.</summary>
public sealed class SpecialDeliveryCSOView_RewardProgress : SpecialDeliveryCSOView
{
    public bool IsMaxed => IsMax;

    public int UnclaimedLevel => Data?.levelUpRewardClaimer.CurrentLevel ?? 1;

    public bool IsAllClaimed => IsMaxed && UnclaimedLevel == Level;

    public int CurrentOpenedAmount => (int)(Data?.openCount.Value ?? 0);

    /// <summary>Since the level that was paid for last.</summary>
    public int SpecialDeliveryPoint => Data == null ? 0 : (int)(Data.point.Value + Data.levelCost.SumValues(UnclaimedLevel, Level - UnclaimedLevel));

    public int RequiredAmount => (int)(Data?.levelCost.GetValue(UnclaimedLevel) ?? 0);

    public float CurrentOpenedRatio => IsMax ? 1 : Math.Clamp(SpecialDeliveryPoint / (RequiredAmount + 0.001f), 0, 1);
}

/// <summary>The way to the next prize for opened parcels.</summary>
public sealed class SpecialDeliveryCSOView_MilestoneProgress : SpecialDeliveryCSOView
{
    [Needed] public NewMilestoneView milestoneView = null!;

    /// <summary>The first that was not taken, or the last.</summary>
    public int DisplayedMilestoneIndex => Math.Max(0, Milestones.FindIndex(static milestone => !milestone.rewardClaimed.Value) is var open and >= 0 ? open : Milestones.Count - 1);

    public double MaxMilestonePoint => Data?.milestoneManager.MaxPoint ?? 1;

    public int Point => (int)Math.Min(Data?.milestoneManager.point.Value ?? 0, MaxMilestonePoint);

    public int RequiredAmount => RequiredAt(DisplayedMilestoneIndex);

    public float CurrentOpenedRatio
    {
        get
        {
            int previous = RequiredAt(DisplayedMilestoneIndex - 1);
            return Math.Clamp((Point - previous) / (RequiredAmount - previous + 0.001f), 0, 1);
        }
    }

    public bool IsActive => Data?.milestoneManager.isActive.Value == true;

    private List<NewMilestone.NewMilestone> Milestones => Data?.milestoneManager.milestones ?? [];

    protected override void Follow(SpecialDeliveryManager manager, bool follow)
    {
        base.Follow(manager, follow);
        manager.milestoneManager.OnMilestonesStatusChanged -= ShowMilestone;
        manager.milestoneManager.MilestonePointProgressEvent -= OnProgress;
        if (!follow) return;
        manager.milestoneManager.OnMilestonesStatusChanged += ShowMilestone;
        manager.milestoneManager.MilestonePointProgressEvent += OnProgress;
        ShowMilestone(manager.milestoneManager);
    }

    private int RequiredAt(int index) => (int)(Milestones.ElementAtOrDefault(index)?.requiredPoint ?? 0);

    private void ShowMilestone(NewMilestoneManager manager)
    {
        milestoneView.TearDown();
        if (Milestones.ElementAtOrDefault(DisplayedMilestoneIndex) is { } shown) milestoneView.Setup(shown);
        TriggerChangedAll();
    }

    private void OnProgress(NewMilestoneManager manager) => TriggerChangedAll();
}

/// <summary>The button beside the world.</summary>
public sealed class SpecialDelivery_ButtonView : SpecialDeliveryCSOView
{
    public bool IsAvailable => Data?.availableCondition.Value == true;

    public bool IsNotification => Data?.IsNotification == true;

    public void OnButtonClicked() => PopupController.Instance?.Show<SpecialDeliveryPopup>(data: Data);
}

/// <summary>Gives a view the deliveries of the world that the player sees.</summary>
public sealed class SpecialDeliveryManagerInjector : SceneComponent
{
    [Authored, Needed] private SpecialDeliveryCSOView _targetView = null!;

    protected override void OnEnabled()
    {
        if (GameplayVariables.Instance.GetActiveWorld()?.Compositions?.GetChild<SpecialDeliveryManager>() is { } manager) _targetView.Setup(manager);
    }

    protected override void OnDisabled() => _targetView.TearDown();
}

/// <summary>Pairs the parcels of the day with the views that stand ready below it.</summary>
public sealed class SpecialDelivery_FixedListOpenerInjector : SpecialDeliveryCSOView
{
    public List<GiftBoxOpenerView> views = [];

    protected override void Follow(SpecialDeliveryManager manager, bool follow)
    {
        foreach ((GiftBoxOpenerView view, GiftBoxOpener opener) in views.Zip(manager.GiftOpeners))
        {
            view.TearDown();
            if (follow) view.Setup(opener);
        }
    }
}

/// <summary>A parcel and the button that opens it.</summary>
public sealed class GiftBoxOpenerView : ComposedSOView<GiftBoxOpener>
{
    /// <summary>Where the content comes from.</summary>
    [Authored, Needed] private UiRect _rewardRectTransform = null!;

    public DesignerEvent? onOpened;

    public bool IsOpened => Data?.Value ?? true;
    public bool IsFree => Asks(GiftBoxOpener.OpeningRequirementType.Free);
    public bool IsRewardedVideo => Asks(GiftBoxOpener.OpeningRequirementType.RV);
    public bool IsCurrency => Asks(GiftBoxOpener.OpeningRequirementType.Diamonds);
    public double Price => Data?.Price ?? 0;

    public void Open()
    {
        if (Data is not { } opener || IsOpened) return;
        opener.Purchase(isPaid =>
        {
            if (isPaid) Unpack(opener);
            else if (IsCurrency) MissingMoney.Tell(Currency.Diamond, Transform.Position);
        });
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Data.Follow(TriggerChangedAll);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        Data.Follow(TriggerChangedAll, false);
    }

    private void Unpack(GiftBoxOpener opener)
    {
        OpenRewardResult result = opener.OpenGiftBox();
        onOpened?.Invoke();
        result.reward.SpawnUIFX(_rewardRectTransform.Position, result.givenExtra, true);
    }

    private bool Asks(GiftBoxOpener.OpeningRequirementType type) => Data?.requirement.requirementType == type;
}

public sealed class LevelUpRewardClaimerView : ComposedSOView<LevelUpRewardClaimer>
{
    [Authored, Needed] private UiRect _rewardRectTransform = null!;

    public bool IsClaimable => Data?.claimable.Value == true;
    public bool IsCurrentClaimed => Data?.claimed.Value == true;
    public bool IsActiveReward => IsClaimable || Data?.level.MaxedLevel == true;

    public void ClaimReward()
    {
        if (IsClaimable && Data!.ClaimLevelUpReward() is { } result) result.reward.SpawnUIFX(_rewardRectTransform.Position, result.givenExtra, true);
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Data?.CurrentLevelUpRewardChangedEvent += OnChanged;
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        Data?.CurrentLevelUpRewardChangedEvent -= OnChanged;
    }

    private void OnChanged(LevelUpRewardClaimer claimer) => TriggerChangedAll();
}

/// <summary>What can be in the parcels of each level, and how likely.</summary>
public sealed class SpecialDeliveryRewardsDetailView : ComposedSOView<GiftBox>
{
    [Needed] public SpecialDeliveryChanceRewardView rewardViewPrefab = null!;
    [Needed] public Transform rewardViewRoot = null!;

    public int ViewingLevel { get; private set; } = 1;

    public int MaxLevel => Data?.levelOpenEntries.Select(static entry => entry.level).DefaultIfEmpty(1).Max() ?? 1;

    public bool IsMinLevel => ViewingLevel < 2;

    public bool IsMaxLevel => ViewingLevel >= MaxLevel;

    public GiftBox.LevelRewardMileStone? ViewingRewards => Data?.GetRewardByLevel(ViewingLevel);

    public List<SpecialDeliveryChanceRewardView> RewardViews { get; } = [];

    public void SetViewingLevel_Silent(int level) => ViewingLevel = level;

    public void ShiftViewingLevel(int shift)
    {
        ViewingLevel = Math.Clamp(ViewingLevel + shift, 1, MaxLevel);
        ObjectPooling.DespawnViews(RewardViews);
        foreach (ChanceRewardEntry entry in ViewingRewards?.rewards ?? [])
        {
            SpecialDeliveryChanceRewardView view = ObjectPooling.Spawn(rewardViewPrefab, rewardViewRoot)!;
            view.Setup(entry);
            RewardViews.Add(view);
        }
        TriggerChangedAll();
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        ShiftViewingLevel(0);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        ObjectPooling.DespawnViews(RewardViews);
    }
}

public sealed class SpecialDeliveryChanceRewardView : LifeCycleView<ChanceRewardEntry>
{
    public Color nameColor = Color.White;

    public Color NameColor => Data?.reward.GetChild<RewardCSOCustom_NameColor>()?.Value ?? nameColor;

    /// <summary>From 0 to 1.</summary>
    public float Chance => Data?.Chance ?? 0;

    public int Percent => (int)MathF.Round(Chance * 100);

    public string? RewardName => Data?.reward.GetFullName();

    public Sprite? RewardIcon => Data?.reward.PreviewReward.Icon;
}

public class NewMilestoneManagerView : ComposedSOView<NewMilestoneManager>
{
    public double MaxMilestonePoint => Data?.MaxPoint ?? 1;

    public double CurrentPoint => Data?.point.Value ?? 0;

    public float MileStoneProgress => (float)Math.Clamp(CurrentPoint / MaxMilestonePoint, 0, 1);

    public bool IsAllClaimed => Data?.milestones.TrueForAll(static milestone => milestone.rewardClaimed.Value) == true;

    public bool IsMaxed => MileStoneProgress == 1;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Data?.MilestonePointProgressEvent += OnProgress;
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        Data?.MilestonePointProgressEvent -= OnProgress;
    }

    private void OnProgress(NewMilestoneManager manager) => TriggerChangedAll();
}

/// <summary>Each prize stands along the bar where it is reached.</summary>
public sealed class NewMilestoneManagerViewDetailProgress : NewMilestoneManagerView
{
    [Authored, Needed] private NewMilestoneView _milestoneViewPrefab = null!;
    [Authored, Needed] private Transform _milestonesContainer = null!;

    public List<NewMilestoneView> MilestoneViews { get; } = [];

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        ObjectPooling.DespawnViews(MilestoneViews);
        foreach (NewMilestone.NewMilestone milestone in Data?.milestones ?? [])
        {
            NewMilestoneView view = ObjectPooling.Spawn(_milestoneViewPrefab, _milestonesContainer)!;
            view.Setup(milestone);
            UiRect place = view.UiRect!;
            float part = (float)(milestone.requiredPoint / Math.Floor(MaxMilestonePoint));
            place.SetAnchors(place.AnchorMin with { X = part }, place.AnchorMax with { X = part });
            place.AnchoredPosition = Vector2.Zero;
            MilestoneViews.Add(view);
        }
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        ObjectPooling.DespawnViews(MilestoneViews);
    }
}

public sealed class NewMilestoneView : ComposedSOView<NewMilestone.NewMilestone>
{
    public bool IsCrossed => Data?.IsMarkedAsCrossed == true;
    public bool IsRewardClaimed => Data?.rewardClaimed.Value == true;
    public bool IsClaimable => IsCrossed && !IsRewardClaimed;
    public double RequiredPoint => Data?.requiredPoint ?? 0;

    public Sprite? RewardIcon => Data?.reward.PreviewReward.Icon;

    /// <param name="rewardRect">Where the prize is seen.</param>
    public void ClaimReward(UiRect rewardRect)
    {
        if (!IsClaimable) return;
        NewMilestone.NewMilestone.RewardClaimResult result = Data!.ClaimReward();
        result.Reward.SpawnUIFX(rewardRect.Position, result.GivenExtra, true);
        TriggerChangedAll();
    }
}

/// <summary>The parcels of the day.</summary>
public sealed class SpecialDeliveryPopup : Popup
{
    [Authored, Needed] private SpecialDeliveryCSOView _specialDeliveryCSOView = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (data is SpecialDeliveryManager manager) _specialDeliveryCSOView.Setup(manager);
        Analytics.OnDeliveryOpen();
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        _specialDeliveryCSOView.TearDown();
    }
}

/// <summary>What can be in them.</summary>
public sealed class SpecialDeliveryRewardsPopup : Popup
{
    [Authored, Needed] private SpecialDeliveryRewardsDetailView _view = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (data is not SpecialDeliveryManager manager) return;
        _view.SetViewingLevel_Silent(manager.level.Level);
        _view.Setup(manager.levelUpRewardClaimer.giftBox);
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        _view.TearDown();
    }
}

/// <summary>What the player gets for opening many.</summary>
public sealed class SpecialDeliveryMilestonePopup : Popup
{
    [Authored, Needed] private NewMilestoneManagerView _view = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (data is NewMilestoneManager manager) _view.Setup(manager);
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        _view.TearDown();
    }
}
