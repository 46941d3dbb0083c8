namespace GameFrameworkV1;

/// <summary>Stands for another number, which can be exchanged under those who follow it; 0 without one.</summary>
public sealed class BridgeNumber : ReactiveNumber
{
    private INumber? _target;

    public BridgeNumber() { }

    public BridgeNumber(INumber? target) => Connect(target);

    public override double Value => _target?.Value ?? 0;

    /// <summary>Tells everyone if it is another one.</summary>
    public void Connect(INumber? target)
    {
        if (target == _target) return;
        Disconnect();
        _target = target;
        if (_target != null) _target.OnValueChanged += InvokeValueChanged;
        InvokeValueChanged();
    }

    /// <summary>Tells nobody.</summary>
    public void Disconnect()
    {
        if (_target != null) _target.OnValueChanged -= InvokeValueChanged;
        _target = null;
    }

    public override void Dispose() => Disconnect();
}
