using Engine;
using Varrow.Idle;

/// <summary>The one way in which players are given anything.</summary>
[DeclaredOnly]
public static class RewardCommons
{
    /// <param name="given">Made from the same data; it takes up what really happened.</param>
    public static void GiveReward(World world, in GivingRewardData giving, GivenRewardData given) { }
}
