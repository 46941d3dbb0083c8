using Engine;
using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>Points to things of one type. Equal ones count as the same.</summary>
public sealed class DynamicObjectReference<T>(T? targetObject = default) : IDynamicObjectReferenceWithSet<T>
{
    private T? _targetObject = targetObject;

    public CallbackList<IDynamicObjectReference> OnTargetObjectChanged { get; set; } = new();

    /// <summary>Comes after the other one.</summary>
    public CallbackList<IDynamicObjectReference<T>> OnTargetObjectTChanged { get; set; } = new();

    public object? GetTargetObject() => _targetObject;

    public T? GetTargetObject_T() => _targetObject;

    public void SetTargetObject_T(T? targetObject)
    {
        if (EqualityComparer<T>.Default.Equals(targetObject, _targetObject)) return;
        _targetObject = targetObject;
        OnTargetObjectChanged.Invoke(this);
        OnTargetObjectTChanged.Invoke(this);
    }

    /// <summary>Only <see cref="SetTargetObject_T"/> can make it point to nothing.</summary>
    public void SetTargetObject(object? targetObject)
    {
        if (targetObject is T fitting) SetTargetObject_T(fitting);
        else if (!Equals(targetObject, _targetObject)) Log.Error($"{this} only accept {typeof(T)}. {targetObject} rejected", this);
    }
}
