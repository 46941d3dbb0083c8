using Engine;
using Varrow.Idle;

/// <summary>For developers: gives the player of the world that is seen any reward, and shows how it arrives.</summary>
public sealed class RewardDebugGUI : SceneComponent
{
    public double amount = 10;

    /// <param name="type">A name of <see cref="RewardType"/>.</param>
    public void Give(string type)
    {
        RewardValue reward = new(Enum.Parse<RewardType>(type), amount);
        reward.GiveReward(World.Shown, out GivenRewardData given);
        RewardCommons.SpawnUIFX(Transform.Position, given, reward.Type, amount, withAmountText: true);
    }
}
