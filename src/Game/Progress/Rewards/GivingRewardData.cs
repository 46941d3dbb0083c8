/// <summary>A reward that is about to be given.</summary>
public struct GivingRewardData
{
    public IRewardSource? Source;
    public RewardType Type;
    public double Amount;

    /// <summary>Whose cards they are; null leaves it to chance.</summary>
    public Supervisor? Supervisor;
}
