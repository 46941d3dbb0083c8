using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace Brackwen;

/// <summary>Adds up all that the player ever gained of a resource.</summary>
public sealed class AccumulatedResourceCountCSO : DoubleCSO
{
    [Needed] public IResource resource = null!;

    [Saved("AccumulatedCount")] private double _accumulatedCount;

    public override double Value => _accumulatedCount;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(resource.OnAmountChanged, OnAmountChanged);
    }

    private void OnAmountChanged(IResource resource, double change)
    {
        if (change <= 0) return;
        _accumulatedCount += change;
        InvokeValueChanged();
    }
}
