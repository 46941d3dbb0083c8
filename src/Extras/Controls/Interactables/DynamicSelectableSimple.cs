using KZRA.Core.CallbackLists;

namespace Interactable;

public sealed class DynamicSelectableSimple : IDynamicSelectable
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
