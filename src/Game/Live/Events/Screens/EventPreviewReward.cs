using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using Qxv.AssetManager;

/// <summary>A reward as the screens of live events show it.</summary>
public sealed class EventPreviewReward(GivingRewardData previewReward)
{
    private static readonly AssetSelector HomeCoin = new("home-coin");

    public GivingRewardData PreviewReward => previewReward;

    public RewardType Type => previewReward.Type;

    /// <summary>All of it is for the main world, whose money may look different from that of the event.</summary>
    public Sprite? Icon => Type == RewardType.Cash ? AssetSelector.UseValue<Sprite>(HomeCoin) : previewReward.Icon;

    public string Label => Type == RewardType.EventRandomLegendCardGen ? T._("Manager/Legendary") : previewReward.DisplayName ?? "";

    /// <summary>Whose cards they are, or how much of it there is.</summary>
    public string Amount => previewReward.Supervisor != null || Type == RewardType.EventRandomLegendCardGen ? Label
        : new GameDouble(previewReward.Amount < 10 ? previewReward.Amount : Math.Round(previewReward.Amount)).ToString();
}

public sealed class EventPreviewRewardView : View<EventPreviewReward>;
