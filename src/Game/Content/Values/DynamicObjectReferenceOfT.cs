using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>What something points to, and the news when it points elsewhere.</summary>
public sealed class DynamicObjectReference<T>(T? targetObject = default) : IDynamicObjectReference<T>
{
    private T? _targetObject = targetObject;
    private CallbackList<IDynamicObjectReference>? _onTargetObjectChanged;
    private CallbackList<IDynamicObjectReference<T>>? _onTargetObjectTChanged;

    public event Action<IDynamicObjectReference>? OnTargetObjectChanged
    {
        add => _onTargetObjectChanged += value;
        remove => _onTargetObjectChanged -= value;
    }

    public event Action<IDynamicObjectReference<T>>? OnTargetObjectTChanged
    {
        add => _onTargetObjectTChanged += value;
        remove => _onTargetObjectTChanged -= value;
    }

    public object? GetTargetObject() => _targetObject;

    public T? GetTargetObject_T() => _targetObject;

    public void SetTargetObject_T(T? targetObject)
    {
        if (EqualityComparer<T>.Default.Equals(targetObject, _targetObject)) return;
        _targetObject = targetObject;
        _onTargetObjectChanged?.Invoke(this);
        _onTargetObjectTChanged?.Invoke(this);
    }
}
