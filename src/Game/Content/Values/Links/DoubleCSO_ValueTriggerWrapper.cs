using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Brings one of the numbers that something has among the contents.</summary>
public sealed class DoubleCSO_ValueTriggerWrapper : DoubleCSO
{
    public ValueTriggerSelector valueTrigger = new();

    private IValueTrigger? _target;
    [Reset] private double _value;

    public override double Value => _value;

    protected override void DoBegin()
    {
        base.DoBegin();
        if (valueTrigger.target.OrNull() is not { } target) return;
        _target = target;
        target.ValueChanged += OnTargetChanged;
        EndWith(() => target.ValueChanged -= OnTargetChanged);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Read();
    }

    private void OnTargetChanged(int category, double value) => Read();

    private void Read()
    {
        double value = _target?.GetValue(valueTrigger.category.In(_target)) ?? 0;
        if (value == _value) return;
        _value = value;
        InvokeValueChanged();
    }
}

public sealed class ValueTriggerSelector
{
    [Needed] public IValueTrigger? target;

    /// <summary>Which of its numbers.</summary>
    public ValueCategory category;
}
