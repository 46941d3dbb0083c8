using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using OstrelExtra;
using Varrow.Idle;

/// <summary>A reward as the screens of live events show it.</summary>
public sealed class EventPreviewReward(GivingRewardData previewReward)
{
    public GivingRewardData PreviewReward => previewReward;

    public RewardType Type => previewReward.Type;

    public Sprite? Icon => GameEventTeaserRewardCalculatorCSO.PictureOf(previewReward);

    public string Label => previewReward.DisplayName ?? "";

    /// <summary>How much of the reward there is; for cards, the name of their manager.</summary>
    public string Amount => Type == RewardType.EventRandomLegendCardGen ? T._("Manager/Legendary")
        : previewReward.Supervisor != null ? Label
        : new GameDouble(previewReward.Amount).ToString("0.#");

    /// <summary>What it is and how much of it, such as "Nails x60".</summary>
    public string FullName => previewReward.Amount > 1 ? $"{Label} x{new GameDouble(previewReward.Amount):0.#}" : Label;

    /// <summary>Describes the reward, and what can be in it, if it is a chest.</summary>
    /// <param name="title">The first line.</param>
    public string Describe(string title)
    {
        ChestCSO? chest = RewardTypeUtils.GetNewChest(Type, World.Main);
        // Its lines stand in the middle, where dashes look lost.
        return chest != null && UniversalInfoPanelCSO.Instance?.Describe(chest) is { } inside ? $"{title}\n{inside.Replace("- ", "")}" : title;
    }
}

public sealed class EventPreviewRewardView : View<EventPreviewReward>
{
    public void Explain()
    {
        if (Data is { } reward) SimpleTooltip.Current?.Show(reward.Describe(reward.Label), Transform.Position);
    }
}
