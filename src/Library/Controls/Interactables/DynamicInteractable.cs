using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>Something that the player can press, at least sometimes.</summary>
public interface IDynamicInteractable
{
    CallbackList<IDynamicInteractable> OnInteracted { get; set; }
    CallbackList<IDynamicInteractable> OnInteractableChanged { get; set; }
    bool IsInteractable { get; }
    void Interact();
    void SetInteractable(bool b);
}

/// <summary>An item that the player can press while it is interactable.</summary>
public abstract class DynamicInteractable : IDynamicInteractable
{
    public CallbackList<IDynamicInteractable> OnInteracted { get; set; } = new();
    public CallbackList<IDynamicInteractable> OnInteractableChanged { get; set; } = new();

    public bool IsInteractable { get; private set; } = true;

    /// <summary>The item, whatever its type.</summary>
    public abstract object? GenericItemContent { get; }

    public void Interact()
    {
        if (!IsInteractable) return;
        DoOnInteracted();
        OnInteracted.Invoke(this);
    }

    public void SetInteractable(bool b)
    {
        if (b == IsInteractable) return;
        IsInteractable = b;
        OnInteractableChanged.Invoke(this);
    }

    /// <summary>Comes before the listeners.</summary>
    protected virtual void DoOnInteracted() { }
}

/// <inheritdoc/>
public abstract class DynamicInteractable<T>(T itemContent) : DynamicInteractable
{
    public T ItemContent => itemContent;

    public override object? GenericItemContent => itemContent;
}
