namespace GameFrameworkV1;

/// <summary>Stands for another text, which can be exchanged under those who follow it; none without one.</summary>
public sealed class BridgeString : ReactiveString, IDisposable
{
    private IString? _target;

    public BridgeString(IString? target = null) => Connect(target);

    public override string? Value => _target?.Value;

    public void Connect(IString? target)
    {
        if (target == _target) return;
        Disconnect();
        _target = target;
        if (_target != null) _target.OnValueChanged += InvokeValueChanged;
        InvokeValueChanged();
    }

    public void Disconnect()
    {
        if (_target == null) return;
        _target.OnValueChanged -= InvokeValueChanged;
        _target = null;
        InvokeValueChanged();
    }

    public void Dispose() => Disconnect();
}
