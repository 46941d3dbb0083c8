using Engine;
using OstrelExtra.Composition;

namespace Brackwen.SplitTestV2Feature;

/// <summary>The player's group in a test, for conditions and calculators.</summary>
public sealed class SplitTestV2GroupIndexValueCSO : IntCSO
{
    [Needed] public SplitTestV2 splitTest = null!;

    public override int Value => splitTest.CurrentGroupIndex;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(splitTest.OnGroupChanged, InvokeValueChanged);
    }
}
