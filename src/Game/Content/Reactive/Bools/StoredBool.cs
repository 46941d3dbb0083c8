namespace GameFrameworkV1;

/// <summary>Keeps its value and tells only of the other one.</summary>
public abstract class StoredBool(bool value = false) : ReactiveBool
{
    private bool _value = value;

    public sealed override bool Value => _value;

    protected void Store(bool value)
    {
        if (value == _value) return;
        _value = value;
        InvokeValueChanged();
    }
}
