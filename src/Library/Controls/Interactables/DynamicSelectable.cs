using KZRA.Core.CallbackLists;

namespace Interactable;

/// <summary>Something that can be chosen.</summary>
public interface IDynamicSelectable
{
    CallbackList<IDynamicSelectable> OnSelectChanged { get; set; }
    bool IsSelected { get; }
    void SetSelected(bool b);
}

/// <summary>An item that the player can press, and that can be chosen.</summary>
public class DynamicSelectable<T>(T itemContent) : DynamicInteractable<T>(itemContent), IDynamicSelectable
{
    public CallbackList<IDynamicSelectable> OnSelectChanged { get; set; } = new();

    public bool IsSelected { get; private set; }

    public void SetSelected(bool b)
    {
        if (b == IsSelected) return;
        IsSelected = b;
        OnSelectChanged.Invoke(this);
    }
}
