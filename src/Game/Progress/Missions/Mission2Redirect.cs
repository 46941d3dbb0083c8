using KZRA.Supports.Redirecting;
using OstrelExtra.Composition;

/// <summary>Leads the player to the place where a mission is worked on.</summary>
public abstract class Mission2Redirect : ComposedSO
{
    public void Redirect(Mission2 mission) => DoRedirect(mission);

    /// <summary>Null if there is nowhere to go at the moment.</summary>
    public abstract IRedirectTarget? GetRedirectTarget(Mission2 mission);

    protected virtual void DoRedirect(Mission2 mission)
    {
        if (GetRedirectTarget(mission) is { } target) RedirectRegistry.Lead(target);
    }
}

public sealed class Mission2Redirect_None : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) => null;
}
