namespace Interactable;

public interface IDynamicObjectReference<T> : IDynamicObjectReference
{
    event Action<IDynamicObjectReference<T>> OnTargetObjectTChanged;
    T? GetTargetObject_T();
}
