using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>A reactive number among the parameters, until it is disposed.</summary>
public sealed class ParameterByNumber : NamedParameter, IDisposable
{
    private readonly INumber _number;

    public ParameterByNumber(INumber number, IString name) : base(name.Value ?? "")
    {
        _number = number;
        number.OnValueChanged += InvokeValueChanged;
    }

    /// <summary>It cannot be set.</summary>
    public override double Value { get => _number.Value; set { } }

    public void Dispose() => _number.OnValueChanged -= InvokeValueChanged;
}
