using Engine;
using KZRA.Core.Poolings;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace SpecialDelivery;

/// <summary>A parcel and the button that opens it.</summary>
public sealed class GiftBoxOpenerView : ComposedSOView<GiftBoxOpener>
{
    /// <summary>The place from which the content comes.</summary>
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
        Listen(Data, TriggerChangedAll);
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
        Listen(Data?.CurrentLevelUpRewardChangedEvent, TriggerChangedAll);
    }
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

    /// <summary>How likely it is, from 0 to 1.</summary>
    public float Chance => Data?.Chance ?? 0;

    public int Percent => (int)MathF.Round(Chance * 100);

    public string? RewardName => Data?.reward.GetFullName();

    public Sprite? RewardIcon => Data?.reward.PreviewReward.Icon;
}
