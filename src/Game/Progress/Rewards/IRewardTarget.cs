using Engine;
using Varrow.Idle;

/// <summary>Whom or what a reward is for. Contents that implement it can be won, shown in every list, and saved with their reward.</summary>
public interface IRewardTarget
{
    /// <summary>Null leaves it to the type of the reward, as with its icon.</summary>
    string? DisplayName => null;

    Sprite? Icon => null;

    /// <summary>The world to which the target belongs; null leaves it to whoever gives the reward.</summary>
    World? World => null;

    /// <summary>What the player gets. If it doesn't say, a <see cref="RewardReceiver"/> does.</summary>
    /// <param name="given">Takes up what really happened.</param>
    void Give(World? world, in GivingRewardData giving, GivenRewardData given) => RewardCommons.LeaveToReceivers(world, given);
}
