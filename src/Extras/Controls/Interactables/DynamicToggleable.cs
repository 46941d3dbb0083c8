using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>Something that the player switches on and off.</summary>
public class DynamicToggleable : IDynamicInteractable
{
    public CallbackList<IDynamicInteractable> OnInteracted { get; set; } = new();
    public CallbackList<IDynamicInteractable> OnInteractableChanged { get; set; } = new();
    public CallbackList<DynamicToggleable> IsOnChanged { get; set; } = new();

    public bool IsInteractable { get; private set; }

    public bool IsOn { get; private set; }

    public void Toggle()
    {
        IsOn = !IsOn;
        IsOnChanged.Invoke(this);
    }

    /// <summary>Toggles, even while it is not interactable.</summary>
    public void Interact()
    {
        Toggle();
        OnInteracted.Invoke(this);
    }

    /// <summary>Tells of it also when nothing changes.</summary>
    public void SetInteractable(bool b)
    {
        IsInteractable = b;
        OnInteractableChanged.Invoke(this);
    }
}

/// <inheritdoc/>
public class DynamicToggleable<T>(T item) : DynamicToggleable
{
    public T ItemContent => item;
}
