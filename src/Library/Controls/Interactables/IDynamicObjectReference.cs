namespace Interactable;

/// <summary>What something points to, and the news when it points elsewhere.</summary>
public interface IDynamicObjectReference
{
    event Action<IDynamicObjectReference>? OnTargetObjectChanged;
    object? GetTargetObject();
}

public interface IDynamicObjectReferenceWithSet : IDynamicObjectReference
{
    void SetTargetObject(object? targetObject);
}

/// <inheritdoc/>
public interface IDynamicObjectReference<T> : IDynamicObjectReference
{
    event Action<IDynamicObjectReference<T>>? OnTargetObjectTChanged;
    T? GetTargetObject_T();
}

public interface IDynamicObjectReferenceWithSet<T> : IDynamicObjectReference<T>, IDynamicObjectReferenceWithSet
{
    void SetTargetObject_T(T? targetObject);
}
