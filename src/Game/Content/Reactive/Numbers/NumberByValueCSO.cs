using Engine;
using OstrelExtra.Composition;

namespace GameFrameworkV1;

/// <summary>The number of a value that is a content. It tells of every refresh, changed or not.</summary>
public sealed class NumberByValueCSO : ReactiveNumber
{
    private readonly IDomain _domain;
    private readonly ValueCSO? _valueCSO;

    public NumberByValueCSO(IDomain domain, ValueCSO? valueCSO)
    {
        (_domain, _valueCSO) = (domain, valueCSO.OrNull());
        domain.OnDomainRefresh += InvokeValueChanged;
        if (_valueCSO != null) _valueCSO.OnValueChanged += InvokeValueChanged;
    }

    public override double Value => _valueCSO?.NumberValue ?? 0;

    public override void Dispose()
    {
        _domain.OnDomainRefresh -= InvokeValueChanged;
        if (_valueCSO != null) _valueCSO.OnValueChanged -= InvokeValueChanged;
    }
}
