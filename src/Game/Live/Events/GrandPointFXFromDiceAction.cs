namespace GrandContestFeature;

/// <summary>A throw of the dice has brought a point for the contest.</summary>
public sealed class GrandPointFXFromDiceAction(RewardValue reward, GivenRewardData? givenReward) : IValueAction
{
    public RewardValue Reward => reward;

    public GivenRewardData? GivenReward => givenReward;

    public double ActionValue => givenReward?.givingData.Amount ?? 0;
}
