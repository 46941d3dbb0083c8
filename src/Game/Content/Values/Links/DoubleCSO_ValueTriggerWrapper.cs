using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Brings one of the numbers that something has among the contents.</summary>
public sealed class DoubleCSO_ValueTriggerWrapper : AGameStateDoubleCSO
{
    public ValueTriggerSelector valueTrigger = new();

    private IValueTrigger? _target;

    protected override void DoBegin()
    {
        base.DoBegin();
        if (valueTrigger.target.OrNull() is not { } target) return;
        _target = target;
        target.ValueChanged += OnTargetChanged;
        EndWith(() => target.ValueChanged -= OnTargetChanged);
    }

    protected override double DoCalculateCurrentValue() => _target?.GetValue(valueTrigger.category.In(_target)) ?? 0;

    private void OnTargetChanged(int category, double value) => AttemptChange();
}

public sealed class ValueTriggerSelector
{
    [Needed] public IValueTrigger target = null!;

    /// <summary>Which of its numbers.</summary>
    public ValueCategory category;
}
