using Engine;
using Varrow.Idle;

// Managers' cards, of one whom the reward names, or of some whom chance picks.
public static partial class RewardCommons
{
    /// <param name="supervisor">Null leaves it to chance.</param>
    [DeclaredOnly]
    public static void GiveSupervisorCard(World? world, Supervisor? supervisor, RewardType type, double amt, GivenRewardData extra) { }
}
