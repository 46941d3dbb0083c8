using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>Tells of its changes. Those who listen may come and go meanwhile.</summary>
/// <typeparam name="TSelf">The interface that it is known by.</typeparam>
public abstract class Reactive<TSelf> where TSelf : class
{
    private CallbackList<TSelf>? _onValueChanged;

    public event Action<TSelf>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    protected void InvokeValueChanged() => _onValueChanged?.Invoke((TSelf)(object)this);
}
