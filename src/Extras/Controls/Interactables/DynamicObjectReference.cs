using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>Points to anything.</summary>
public sealed class DynamicObjectReference : IDynamicObjectReferenceWithSet
{
    private object? _targetObject;

    public CallbackList<IDynamicObjectReference> OnTargetObjectChanged { get; set; } = new();

    public object? GetTargetObject() => _targetObject;

    public void SetTargetObject(object? targetObject)
    {
        if (targetObject == _targetObject) return;
        _targetObject = targetObject;
        OnTargetObjectChanged.Invoke(this);
    }
}
