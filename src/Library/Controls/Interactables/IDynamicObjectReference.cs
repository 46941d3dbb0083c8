using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>What something points to, and the news when it points elsewhere.</summary>
public interface IDynamicObjectReference
{
    CallbackList<IDynamicObjectReference> OnTargetObjectChanged { get; set; }
    object? GetTargetObject();
}

public interface IDynamicObjectReferenceWithSet : IDynamicObjectReference
{
    void SetTargetObject(object? targetObject);
}

/// <inheritdoc/>
public interface IDynamicObjectReference<T> : IDynamicObjectReference
{
    CallbackList<IDynamicObjectReference<T>> OnTargetObjectTChanged { get; set; }
    T? GetTargetObject_T();
}

public interface IDynamicObjectReferenceWithSet<T> : IDynamicObjectReference<T>, IDynamicObjectReferenceWithSet
{
    void SetTargetObject_T(T? targetObject);
}
