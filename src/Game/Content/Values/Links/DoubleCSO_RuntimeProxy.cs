namespace OstrelExtra.Composition;

/// <summary>A number that a feature reckons while the game runs. Until then the last one holds, also after a restart.</summary>
public abstract class DoubleCSO_RuntimeProxy : DoubleCSO
{
    [Saved("value")] private double _value;

    public override double Value => _value;

    /// <summary>For the feature: there may be another number. Tells only of a change.</summary>
    public void AttemptChange()
    {
        double value = DoCalculateCurrentValue();
        if (value == _value) return;
        _value = value;
        InvokeValueChanged();
    }

    protected abstract double DoCalculateCurrentValue();

    protected override void OnSourceChanged() => AttemptChange();

    protected override void DoResume()
    {
        base.DoResume();
        AttemptChange();
    }
}
