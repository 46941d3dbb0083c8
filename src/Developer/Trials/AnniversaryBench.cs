/*
 * Counts guests and offers two gifts, reached at two and at five of them. Enabling the component
 * builds the gifts and hands them to the view; each Welcome then passes the new count on to them,
 * and a gift gives its reward once, when it is claimed after being reached. The two views show a
 * milestone and a single reward of it, and Claim leads back from the view to the gift.
 */
using Engine;
using KZRA.Core.MVC;

namespace Milestone;

/// <summary>An anniversary of the factory: guests come, and with enough of them there are gifts.</summary>
public sealed class AnniversaryBench : SceneComponent
{
    /// <summary>For a few guests, and for many.</summary>
    [Needed] public RewardCSO small = null!;

    /// <inheritdoc cref="small"/>
    [Needed] public RewardBundleCSO large = null!;

    /// <summary>Gets both.</summary>
    [Needed] public IView gifts = null!;

    private Gift[] _gifts = [];
    private int _guests;

    public void Welcome()
    {
        _guests++;
        foreach (Gift gift in _gifts) gift.Count(_guests);
    }

    protected override void OnEnabled()
    {
        _gifts =
        [
            new Gift(2, new MilestoneReward_RewardCSO(small), () => small.GiveReward(small.World, null, out _)),
            new Gift(5, new MilestoneReward_RewardBundleCSO(large), large.GiveRewardsToSelectedWorld),
        ];
        gifts.SetupGeneric(_gifts);
    }

    private sealed class Gift(int guests, IMilestoneReward reward, Action give) : IMilestone
    {
        private readonly MilestoneRequirement_Score _guests = new(guests);
        private bool _isTaken;

        public IMilestoneRequirement Requirement => _guests;

        public IMilestoneReward Reward => reward;

        public void Count(int came) => _guests.SetCurrentScore(came);

        public void ClaimReward()
        {
            // A claim that comes too early changes nothing, so it can be made again once the count
            // is reached.
            if (_isTaken || !_guests.Meet) return;
            // Marked before giving, so that a claim made while give runs finds the gift already
            // taken.
            _isTaken = true;
            give();
        }
    }
}

public sealed class MilestoneView : View<IMilestone>
{
    public bool IsReached => Data is { Requirement.Meet: true };

    public IEnumerable<GivingRewardData> Rewards => Data?.Reward.GetPreviewRewards() ?? [];

    public void Claim() => Data?.ClaimReward();

    /// <summary>
    /// Meet changes while Data stays the same object, so only the requirement can tell the view
    /// that IsReached has to be read anew.
    /// </summary>
    protected override void Follow(IMilestone data) => Listen(data.Requirement.OnChanged, TriggerChangedAll);
}

public sealed class MilestoneRewardView : View<GivingRewardData>
{
    public Sprite? Icon => Data.Icon;

    public double Amount => Data.Amount;
}
