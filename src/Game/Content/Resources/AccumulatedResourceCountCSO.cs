using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Brackwen;

/// <summary>Adds up all that the player ever gained of a resource.</summary>
public sealed class AccumulatedResourceCountCSO : DoubleCSO
{
    private const string CountKey = "AccumulatedCount";

    [Needed] public IResource resource = null!;

    private double _accumulatedCount;

    public override double Value => _accumulatedCount;

    protected override void DoReset()
    {
        base.DoReset();
        _accumulatedCount = 0;
    }

    protected override void DoResume()
    {
        base.DoResume();
        resource.OnAmountChanged += OnAmountChanged;
    }

    protected override void DoPause()
    {
        base.DoPause();
        resource.OnAmountChanged -= OnAmountChanged;
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(CountKey, _accumulatedCount, 0);

    protected override void DoLoad(PersistentData data) => _accumulatedCount = data.Get<double>(CountKey);

    private void OnAmountChanged(IResource resource, double change)
    {
        if (change <= 0) return;
        _accumulatedCount += change;
        InvokeValueChanged();
    }
}
