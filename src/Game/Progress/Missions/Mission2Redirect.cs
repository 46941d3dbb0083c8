/// <summary>Leads the player to the place where a mission is worked on.</summary>
public abstract class Mission2Redirect : OstrelExtra.Composition.ComposedSO
{
    protected override bool DoHasPersistentData => false;

    public abstract void Redirect(Mission2 mission);
}

public sealed class Mission2Redirect_None : Mission2Redirect
{
    public override void Redirect(Mission2 mission) { }
}
