using GameFrameworkV1;
using GenericOffers;

/// <summary>Where all features find the contents that belong to no single world.</summary>
public sealed class UniversalContentReferencing : AssetContentSaveless
{
    /// <summary>Takes the advertisements away.</summary>
    public GenericOffer? noAdsOffer;
    public GenericOffer? NoAdsOffer => noAdsOffer;

    public WorldRewardProcessingManager? rewardProcessingManager;
    public WorldRewardProcessingManager? RewardProcessingManager => rewardProcessingManager;
}
