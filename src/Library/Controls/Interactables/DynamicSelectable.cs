namespace Interactable;

/// <summary>Something that can be chosen.</summary>
public interface IDynamicSelectable
{
    event Action<IDynamicSelectable>? OnSelectChanged;
    bool IsSelected { get; }
    void SetSelected(bool b);
}

public sealed class DynamicSelectableSimple : IDynamicSelectable
{
    public event Action<IDynamicSelectable>? OnSelectChanged;

    public bool IsSelected { get; private set; }

    public void SetSelected(bool b)
    {
        if (b == IsSelected) return;
        IsSelected = b;
        OnSelectChanged?.Invoke(this);
    }
}

/// <summary>An item that the player can press, and that can be chosen.</summary>
public class DynamicSelectable<T>(T itemContent) : DynamicInteractable<T>(itemContent), IDynamicSelectable
{
    public event Action<IDynamicSelectable>? OnSelectChanged;

    public bool IsSelected { get; private set; }

    public void SetSelected(bool b)
    {
        if (b == IsSelected) return;
        IsSelected = b;
        OnSelectChanged?.Invoke(this);
    }
}
