using CharacterXItem;
using Engine;
using Interactable;
using Items;
using KZRA.Core.MVC;

/// <summary>Owns all that there is to wear, and shows it for one place on the body at a time. A touch tries it on or takes it off.</summary>
public sealed class OutfitBench : SceneComponent
{
    [Needed] public CharacterXItem.CharacterXItem character = null!;

    [Needed] public CharacterXItemPreviewManager previews = null!;

    /// <summary>Get the places, and what there is for the chosen one.</summary>
    [Needed] public IView places = null!, things = null!;

    public void Begin()
    {
        // Some friends come by themselves meanwhile.
        foreach (ItemConfig config in character.System.ItemSystem.Configs)
            if (config.GroupType != ItemGroupType.Blueprint && character.Inventory.GetItemConfigCount(config) == 0) character.inventory.AddNewItem(config);
        ToggleableGroup<ToggleableItemGroupTypeConfig> group = new([.. character.System.ItemSystem.ItemTypeConfigs
            .Where(static config => config.Type != ItemGroupType.Blueprint).Select(static config => new ToggleableItemGroupTypeConfig(config))]);
        group.OnToggleChanged += _ => Show(group.SelectedItem!.ItemContent.Type);
        places.SetupGeneric(group.Items);
        Drop();
        Show(group.SelectedItem!.ItemContent.Type);
    }

    /// <summary>Begins anew, with what the character wears.</summary>
    public void Drop() => previews.MakePreview(character);

    private void Show(ItemGroupType type)
    {
        List<SelectableInventoryItem> shown = [.. character.Inventory.Items.Where(item => item.Config.GroupType == type)
            .Select(item => new SelectableInventoryItem(item, character))];
        foreach (SelectableInventoryItem entry in shown) entry.OnInteracted += _ => Wear(entry);
        things.SetupGeneric(shown);
    }

    private void Wear(SelectableInventoryItem entry)
    {
        IEquipments tried = previews.CurrentPreview!.Equipments;
        if (tried.IsInventoryItemEquipped(entry.Item)) tried.Unequip(entry.Item);
        else tried.Equip(entry.Item);
    }
}
