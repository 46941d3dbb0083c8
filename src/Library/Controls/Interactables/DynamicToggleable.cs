namespace Interactable;

/// <summary>Something that the player switches on and off.</summary>
public class DynamicToggleable : IDynamicInteractable
{
    public event Action<IDynamicInteractable>? OnInteracted;
    public event Action<IDynamicInteractable>? OnInteractableChanged;
    public event Action<DynamicToggleable>? IsOnChanged;

    public bool IsInteractable { get; private set; }

    public bool IsOn { get; private set; }

    public void Toggle()
    {
        IsOn = !IsOn;
        IsOnChanged?.Invoke(this);
    }

    /// <summary>Also while it is not interactable.</summary>
    public void Interact()
    {
        Toggle();
        OnInteracted?.Invoke(this);
    }

    /// <summary>Tells of it also when nothing changes.</summary>
    public void SetInteractable(bool b)
    {
        IsInteractable = b;
        OnInteractableChanged?.Invoke(this);
    }
}

/// <inheritdoc/>
public class DynamicToggleable<T>(T item) : DynamicToggleable
{
    public T ItemContent => item;
}
