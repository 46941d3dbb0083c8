using KZRA.Core.CallbackLists;

namespace Interactable;

public interface IToggleableGroup
{
    /// <summary>Raised when another one is switched on.</summary>
    CallbackList<IToggleableGroup> OnToggleChanged { get; set; }
}

/// <summary>Sees to it that at most one of several is on. At first that is the first.</summary>
public sealed class ToggleableGroup<T> : IToggleableGroup where T : DynamicToggleable
{
    private readonly Listening _listening = new();

    /// <param name="items">Items that are added to the list later don't belong to the group.</param>
    public ToggleableGroup(List<T> items)
    {
        Items = items;
        SelectedItem = items.FirstOrDefault();
        SelectedItem?.Toggle();
        foreach (T item in items) _listening.Begin(item.IsOnChanged, OnItemChanged);
    }

    public CallbackList<IToggleableGroup> OnToggleChanged { get; set; } = new();

    /// <summary>The one that came on last, even if it is off again.</summary>
    public T? SelectedItem { get; private set; }

    public IReadOnlyList<T> Items { get; }

    /// <summary>Leaves the items to themselves.</summary>
    public void Clean() => _listening.End();

    private void OnItemChanged(DynamicToggleable item)
    {
        if (!item.IsOn || item == SelectedItem) return;
        if (SelectedItem is { IsOn: true } former) former.Toggle();
        SelectedItem = (T)item;
        OnToggleChanged.Invoke(this);
    }
}
