using KZRA.Core.CallbackLists;

namespace Interactable;

public sealed class DynamicBool(bool isTrue = false) : IDynamicBoolWithSet
{
    private CallbackList<IDynamicBool>? _onChanged;

    public event Action<IDynamicBool>? OnChanged
    {
        add => _onChanged += value;
        remove => _onChanged -= value;
    }

    public bool IsTrue { get; private set; } = isTrue;

    public void SetValue(bool b)
    {
        if (b == IsTrue) return;
        IsTrue = b;
        _onChanged?.Invoke(this);
    }
}
