using Engine;
using Varrow.Idle;

/// <summary>A reward as authors write it.</summary>
public sealed class RewardValue(RewardType type, double amount, Supervisor? supervisor = null)
{
    public RewardType type = type;
    public double amount = amount;

    /// <summary>Whose cards they are; null leaves it to chance.</summary>
    public Supervisor? supervisor = supervisor;

    public RewardValue() : this(RewardType.None, 0) { }

    [DeclaredOnly]
    public void GiveReward(World world, out GivenRewardData given) => given = new(default);
}
