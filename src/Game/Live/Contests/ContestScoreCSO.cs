using Engine;
using OstrelExtra.Composition;

namespace GenericEvent;

/// <summary>What the player has in the contest that counts; 0 without one.</summary>
public sealed class ContestScoreCSO : DoubleCSO
{
    [Needed] public ContestManagerCSO contest = null!;

    public override double Value => contest.CurrentInstance?.Score ?? 0;

    protected override IEnumerable<ValueCSO> Sources => [contest];

    protected override void DoResume()
    {
        base.DoResume();
        Listen(contest.OnScoreChanged, InvokeValueChanged);
    }
}
