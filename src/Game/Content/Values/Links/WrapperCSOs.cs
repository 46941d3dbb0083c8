using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>Brings a flag of the running game among the contents. Its feature sets it up and tears it down.</summary>
public sealed class BoolCSOByIBool : BoolCSO
{
    private IBool? _bool;

    public override bool Value => _bool?.Value ?? false;

    public void Setup(IBool value)
    {
        Teardown();
        _bool = value;
        value.Follow(InvokeValueChanged);
    }

    /// <summary>Stops following the flag. The last value still answers.</summary>
    public void Teardown() => _bool.Follow(InvokeValueChanged, false);
}

/// <summary>Brings a number of the running game among the contents. Its feature sets it up and tears it down.</summary>
public sealed class DoubleCSOByINumber : DoubleCSO
{
    private INumber? _number;

    public override double Value => _number?.Value ?? 0;

    public void Setup(INumber value)
    {
        Teardown();
        _number = value;
        value.Follow(InvokeValueChanged);
    }

    /// <summary>Stops following the number. The last value still answers.</summary>
    public void Teardown() => _number.Follow(InvokeValueChanged, false);
}
