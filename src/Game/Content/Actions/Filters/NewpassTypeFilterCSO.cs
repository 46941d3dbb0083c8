namespace OstrelExtra.Composition;

/// <summary>Accepts rewards of certain season passes.</summary>
public sealed class NewpassTypeFilterCSO : ActionFilterCSO
{
    public List<NewpassType> passTypes = [];

    /// <summary>Those that the player has to pay for; otherwise the free ones.</summary>
    public bool isPremium;

    protected override bool SelfAcceptAction(IAction action) =>
        action is ClaimNewpassRewardAction claim && claim.IsPremium == isPremium && passTypes.Contains(claim.Type);
}
