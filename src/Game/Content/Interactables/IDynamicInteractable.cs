namespace Interactable;

/// <summary>Something that the player can press, at least sometimes.</summary>
public interface IDynamicInteractable
{
    event Action<IDynamicInteractable>? OnInteracted;
    event Action<IDynamicInteractable>? OnInteractableChanged;
    bool IsInteractable { get; }
    void Interact();
    void SetInteractable(bool b);
}
