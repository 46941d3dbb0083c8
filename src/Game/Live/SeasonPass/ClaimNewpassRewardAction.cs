/// <summary>The player has taken a reward of a season pass. There is one record for each.</summary>
public sealed class ClaimNewpassRewardAction(NewpassType type, bool isPremium) : IAction
{
    public NewpassType Type => type;

    /// <summary>One of those that the player has to pay for.</summary>
    public bool IsPremium => isPremium;
}
