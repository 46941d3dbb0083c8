namespace Interactable;

public sealed class DynamicBool(bool isTrue = false) : IDynamicBoolWithSet
{
    public event Action<IDynamicBool>? OnChanged;

    public bool IsTrue { get; private set; } = isTrue;

    public void SetValue(bool b)
    {
        if (b == IsTrue) return;
        IsTrue = b;
        OnChanged?.Invoke(this);
    }
}
