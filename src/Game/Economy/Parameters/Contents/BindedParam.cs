using Varrow.Idle;
using Activator = Varrow.Idle.Activator;

namespace OstrelExtra.Composition;

/// <summary>Lets a value act on parameters: it joins those that are made of several, and replaces the others.</summary>
public sealed class BindedParam : AParamCSO
{
    public ValueCSO? sourceValue;
    public List<ParameterSelector> targetParameters = [];

    private List<Activator>? _activators;

    protected override IEnumerable<ValueCSO?> Sources => [sourceValue];

    protected override IParameter CreateParameter() => new Parameter(Name, 0);

    protected override void DoBegin()
    {
        base.DoBegin();
        TakeOver();
        _activators ??= [.. targetParameters.Select(target => new Activator(new(this, Self), target))];
        foreach (Activator activator in _activators) activator.Activate(true);
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        TakeOver();
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (Activator activator in _activators ?? []) activator.Activate(false);
    }

    protected override void OnSourceChanged() => TakeOver();

    private void TakeOver()
    {
        if (sourceValue != null) SetValue(sourceValue.NumberValue);
    }
}
