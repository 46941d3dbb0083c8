using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace SpecialDelivery;

/// <summary>What can be in parcels. It gets better with the level of the deliveries.</summary>
public sealed class GiftBox : ComposedSO
{
    /// <summary>How many parcels the player has opened.</summary>
    [Needed] public VariableDoubleCSO openCount = null!;

    public List<LevelRewardMileStone> levelOpenEntries = [];

    /// <summary>The entry for the highest level that is not above this one.</summary>
    public LevelRewardMileStone? GetRewardByLevel(int level) =>
        levelOpenEntries.Where(entry => entry.level <= level).MaxBy(static entry => entry.level);

    public void PreCalculateRewards()
    {
        foreach (LevelRewardMileStone entry in levelOpenEntries)
        {
            entry.WeightedRewards = new(entry.rewards.Select(static reward => (reward, reward.weight)));
            foreach (ChanceRewardEntry reward in entry.rewards) reward.Chance = entry.WeightedRewards.GetChance(reward);
        }
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        PreCalculateRewards();
    }

    public sealed class LevelRewardMileStone
    {
        /// <summary>The entry holds from this level on.</summary>
        public int level;

        /// <summary>Each parcel holds one of these.</summary>
        public List<ChanceRewardEntry> rewards = [];

        /// <summary>What the player gets for reaching the level.</summary>
        public RewardCSO? newLevelReward;

        public WeightedList<ChanceRewardEntry> WeightedRewards { get; internal set; } = new();
    }
}

public sealed class ChanceRewardEntry
{
    [Needed] public RewardCSO reward = null!;

    /// <summary>Against that of the others.</summary>
    public float weight = 1;

    /// <summary>How likely it is, from 0 to 1.</summary>
    public float Chance { get; internal set; }
}

/// <summary>What came out of a parcel, and at which level.</summary>
public sealed record OpenRewardResult(int level, IComposedReward reward, GivenRewardData givenExtra);

/// <summary>One parcel a day. Its value is whether today's is open.</summary>
public sealed class GiftBoxOpener : VariableBoolCSO
{
    [Needed] public IntCSO level = null!;
    [Needed] public GiftBox giftBox = null!;
    public OpeningRequirement requirement = new();

    public CallbackList<GiftBoxOpener> OpenedEvent { get; set; } = new();

    public enum OpeningRequirementType { Free = 0, RV = 1, Diamonds = 2 }

    public double Price => requirement.diamonds?.Value ?? 0;

    public void ToggleOpened(bool isOpened) => SetCurrentValue(isOpened);

    public void OnMidNightResetAction() => ToggleOpened(false);

    /// <summary>Asks for what the parcel costs, and tells whether it was paid. Nobody pays for an empty one.</summary>
    public void Purchase(Action<bool> purchased)
    {
        if (giftBox.GetRewardByLevel(level.Value) == null)
        {
            Log.Error($"{this} has no rewards for level {level.Value}", this);
            purchased(false);
            return;
        }
        switch (requirement.requirementType)
        {
            case OpeningRequirementType.Free: purchased(true); break;
            case OpeningRequirementType.RV: Mediation.ShowRewardedVideoIfAvailable(requirement.rvType, purchased); break;
            case OpeningRequirementType.Diamonds: purchased(TrySpendDiamonds()); break;
            default: throw new ArgumentOutOfRangeException(nameof(requirement), requirement.requirementType, null);
        }
    }

    public OpenRewardResult OpenGiftBox()
    {
        using RewardContextual.RewardContextScope named = new("special_delivery_gift_box");
        IComposedReward reward = giftBox.GetRewardByLevel(level.Value)!.WeightedRewards.GetRandom()!.reward;
        reward.GiveReward(World, null, out GivenRewardData given);
        OpenRewardResult result = new(level.Value, reward, given);
        giftBox.openCount.SetCurrentValue(giftBox.openCount.Value + 1);
        ToggleOpened(true);
        OpenedEvent.Invoke(this);
        UniversalActionManager.BroadcastUniversal(OpenSpecialDeliveryBoxAction.GetReusable(World, 1));
        return result;
    }

    private bool TrySpendDiamonds()
    {
        if (World.GetCurrency(Currency.Diamond) < Price) return false;
        using ResourceContextual.AllScope scope = new("special_delivery", "special_delivery_gift_box");
        World.SpendDiamond(Price);
        return true;
    }

    public sealed class OpeningRequirement
    {
        public OpeningRequirementType requirementType;
        public DoubleCSO? diamonds;
        public Mediation.RewardType rvType = Mediation.RewardType.SpecialDelivery;

        /// <summary>What reports say of how it was opened.</summary>
        public string RequirementTypeString => requirementType switch
        {
            OpeningRequirementType.RV => "ad",
            OpeningRequirementType.Diamonds => "hard",
            _ => "free",
        };
    }
}
