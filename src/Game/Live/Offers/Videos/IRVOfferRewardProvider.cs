using KZRA.Core.CallbackLists;

namespace Brackwen.RVOfferFeature;

/// <summary>A content that says what an offer for a video brings.</summary>
public interface IRVOfferRewardProvider
{
    CallbackList<IRVOfferRewardProvider> OnRewardsChanged { get; set; }

    /// <summary>Decides what the next video brings, so that the player can read it before.</summary>
    void PrepareRewards();

    IEnumerable<IComposedReward> GetRewards();

    void GiveAllRewards();
}
