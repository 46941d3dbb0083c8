using Engine;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>Says what the poster of a live event promises, and how prizes look.</summary>
public sealed class GameEventTeaserRewardCalculatorCSO : ComposedSO
{
    /// <summary>Authored: the best ones first. Others aren't worth a poster.</summary>
    public List<RewardType> includedRewardTypes = [];

    /// <summary>Authored: what the poster promises besides, one of each.</summary>
    public List<RewardType> extraRewardTypes = [];

    /// <summary>More than their usual icons. Of those that fit, the last one counts.</summary>
    public List<Picture> pictures = [];

    private static GameEventTeaserRewardCalculatorCSO? Instance =>
        Universe.Instance?.UniversalCompositions?.EventTeaserRewardCalculator;

    public static Sprite? PictureOf(GivingRewardData reward) =>
        (reward.Target == null ? Instance?.pictures.FindLast(picture => picture.type == reward.Type && picture.from <= reward.Amount)?.sprite : null)
            ?? reward.Icon;

    /// <summary>All milestones together, each kind of reward once.</summary>
    public IReadOnlyList<EventPreviewReward> GetDisplayedTeaserRewards(WorldGameEvent gameEvent)
    {
        IEnumerable<IComposedReward> rewards = gameEvent.MilestoneConfigs.SelectMany(static milestone => milestone.ExtraRewards.Prepend(milestone.Reward))
            .OfType<IComposedReward>();
        IEnumerable<GivingRewardData> worthIt = rewards.Select(static reward => reward.PreviewReward)
            .Where(reward => includedRewardTypes.Contains(reward.Type));
        return [.. RewardCommons.MergeGivingRewards(worthIt).OrderBy(reward => includedRewardTypes.IndexOf(reward.Type))
            .Concat(extraRewardTypes.Select(static type => new GivingRewardData { Type = type, Amount = 1 }))
            .Select(static reward => new EventPreviewReward(reward))];
    }

    public sealed class Picture
    {
        public RewardType type;

        /// <summary>The entry holds for this amount and more.</summary>
        public double from;

        [Needed] public Sprite sprite = null!;
    }
}
