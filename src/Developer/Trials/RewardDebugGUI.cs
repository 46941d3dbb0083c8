using Engine;
using Varrow.Idle;

/// <summary>For developers: gives the player of the world that is seen any reward, and shows how it arrives.</summary>
public sealed class RewardDebugGUI : SceneComponent
{
    public double amount = 10;

    /// <summary>All kinds of rewards, to choose from.</summary>
    public DebugPanel_DropdownHelperTool? dropdown;

    public void GiveChosen(double number)
    {
        amount = number;
        Give($"{dropdown!.GetSelectedObject<RewardType>()}");
    }

    /// <param name="type">A name of <see cref="RewardType"/>.</param>
    public void Give(string type)
    {
        RewardValue reward = new(Enum.Parse<RewardType>(type), amount);
        reward.GiveReward(World.Shown, out GivenRewardData given);
        // Some that older saves know have no picture.
        if (GameConfig.Instance.GetRewardInfo(reward.Type) != null || RewardTypeUtils.IsProcessorType(reward.Type))
            RewardCommons.SpawnUIFX(Transform.Position, given, reward.Type, amount, withAmountText: true);
    }

    protected override void OnEnabled() =>
        dropdown.OrNull()?.SetData(Enum.GetValues<RewardType>().Where(static type => type != RewardType.None), static type => $"{type}");
}
