using OstrelExtra.Composition;

namespace Brackwen.SplitTestV2Feature;

/// <summary>The player's group in a test, for conditions and calculators.</summary>
public sealed class SplitTestV2GroupIndexValueCSO : IntCSO
{
    public SplitTestV2 splitTest = null!;

    public override int Value => splitTest.CurrentGroupIndex;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        splitTest.OnGroupChanged += HandleChange;
    }

    protected override void DoStop()
    {
        base.DoStop();
        splitTest.OnGroupChanged -= HandleChange;
    }

    private void HandleChange(SplitTestV2 test) => InvokeValueChanged();
}
