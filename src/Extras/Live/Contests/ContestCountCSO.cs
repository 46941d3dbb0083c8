using Engine;
using OstrelExtra.Composition;

namespace GenericEvent;

/// <summary>In how many contests of a kind the player has had a part until the end.</summary>
public sealed class ContestCountCSO : DoubleCSO
{
    [Needed] public ContestManagerCSO contest = null!;

    public override double Value => contest.CompletedEventCount;

    protected override IEnumerable<ValueCSO> Sources => [contest];
}
