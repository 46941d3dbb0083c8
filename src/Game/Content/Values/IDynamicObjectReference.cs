namespace Interactable;

public interface IDynamicObjectReference
{
    event Action<IDynamicObjectReference> OnTargetObjectChanged;
    object? GetTargetObject();
}
