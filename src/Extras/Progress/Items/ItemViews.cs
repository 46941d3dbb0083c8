/*
 * Expose item group configs, and entries that can be switched on and off, to bindings. A click
 * goes to the entry, and its change then refreshes the view.
 */
using Engine;
using Interactable;
using KZRA.Core.MVC;

namespace Items;

public sealed class ItemGroupTypeConfigView : View<ItemGroupTypeConfig>
{
    /// <summary>
    /// Without data this reads as Blueprint, so it alone does not show whether a config is set.
    /// </summary>
    public ItemGroupType Type => Data?.Type ?? ItemGroupType.Blueprint;

    public Sprite? Icon => Data?.Icon;
}

/// <summary>Filters a list by where things are worn. Several stand in one group.</summary>
public sealed class ToggleableItemGroupTypeConfig(ItemGroupTypeConfig config) : DynamicToggleable<ItemGroupTypeConfig>(config);

public sealed class ToggleableItemGroupTypeConfigView : View<ToggleableItemGroupTypeConfig>
{
    public ItemGroupTypeConfig? Config => Data?.ItemContent;

    public bool IsSelected => Data?.IsOn ?? false;

    public void OnButtonClicked() => Data?.Interact();

    protected override void Follow(ToggleableItemGroupTypeConfig data) => Listen(data.IsOnChanged, TriggerChangedAll);
}
