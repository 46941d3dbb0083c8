namespace GameFrameworkV1;

/// <summary>Stands for another flag, which can be exchanged under those who follow it; false without one.</summary>
public sealed class BridgeBool : ReactiveBool
{
    private readonly bool disconnectOnDispose;
    private IBool? _target;

    public BridgeBool() { }

    /// <summary>Lets the target go when it is disposed; one that is connected later stays until it is disconnected.</summary>
    public BridgeBool(IBool? target)
    {
        disconnectOnDispose = target != null;
        Connect(target);
    }

    public override bool Value => _target?.Value ?? false;

    /// <summary>Tells everyone if it is another one.</summary>
    public void Connect(IBool? target)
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

    public override void Dispose()
    {
        if (disconnectOnDispose) Disconnect();
    }
}
