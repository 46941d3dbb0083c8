namespace OstrelExtra.ActionSequence;

/// <summary>Does what its events are wired to, and takes no time.</summary>
public sealed class ASAction : ActionSequencee
{
    protected override void PostBegin() => Finish();
}
