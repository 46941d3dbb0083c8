using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>Tells of every press. Whoever shows it sees to it that there is none while it is not interactable.</summary>
public sealed class DynamicInteractableSimple : IDynamicInteractable
{
    public CallbackList<IDynamicInteractable> OnInteracted { get; set; } = new();
    public CallbackList<IDynamicInteractable> OnInteractableChanged { get; set; } = new();

    public bool IsInteractable { get; private set; } = true;

    public void Interact() => OnInteracted.Invoke(this);

    public void SetInteractable(bool b)
    {
        if (b == IsInteractable) return;
        IsInteractable = b;
        OnInteractableChanged.Invoke(this);
    }
}
