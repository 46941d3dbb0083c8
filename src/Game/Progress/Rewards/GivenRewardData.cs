/// <summary>What became of a reward.</summary>
public sealed class GivenRewardData(GivingRewardData givingData)
{
    public readonly GivingRewardData givingData = givingData;
}
