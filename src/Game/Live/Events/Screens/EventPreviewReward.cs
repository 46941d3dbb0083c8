using Engine;
using KZRA.Core;
using KZRA.Core.MVC;

/// <summary>A reward as the screens of live events show it.</summary>
public sealed class EventPreviewReward(GivingRewardData previewReward)
{
    public GivingRewardData PreviewReward => previewReward;

    public RewardType Type => previewReward.Type;

    public Sprite? Icon => GameEventTeaserRewardCalculatorCSO.PictureOf(previewReward);

    public string Label => Type == RewardType.EventRandomLegendCardGen ? T._("Manager/Legendary") : previewReward.DisplayName ?? "";

    /// <summary>Whose cards they are, or how much of it there is.</summary>
    public string Amount => previewReward.Supervisor != null || Type == RewardType.EventRandomLegendCardGen ? Label
        : new GameDouble(previewReward.Amount).ToString("0.#");
}

public sealed class EventPreviewRewardView : View<EventPreviewReward>;
