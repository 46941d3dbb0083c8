using Varrow;
using Varrow.Idle;

namespace GameEvent_2024;

/// <summary>What can be won, before the player has joined.</summary>
public sealed class WorldGameEventView2_PreviewRewards : WorldGameEventView2
{
    public IReadOnlyList<EventPreviewReward>? MilestoneRewardList_Preview => Data == null ? null
        : Universe.Instance?.UniversalCompositions?.EventTeaserRewardCalculator?.GetDisplayedTeaserRewards(Data);

    public void OpenEventRewardsPopup() => PopupController.Open<EventRewardsPopup>(Data?.RootCSO);
}
