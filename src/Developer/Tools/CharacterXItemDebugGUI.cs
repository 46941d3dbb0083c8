/*
 * Draws a debug panel for the first character's wardrobe and acts on it at once. OnGUI is made to
 * run again and again: a button's result tells whether it was pressed in this pass, the lists are
 * read afresh, and only _next lasts between passes. Pets are left out of what the buttons add or
 * destroy.
 */
using Engine;
using Items;
using OstrelExtra.Debugging;
using Varrow;
using Varrow.Idle;

namespace CharacterXItem;

/// <summary>Fills and empties the wardrobe of the world where the player is.</summary>
[DebugAutoItemGUI("Clothes")]
public sealed class DebugGUI : DebugItem_GUI.IGUI
{
    private int _next;

    public void OnGUI(DebugPanel panel)
    {
        if (World.Shown?.ContentReferencing.CharacterXItemSystem is not { } system) return;
        CharacterXItem character = system.CharacterXItems[0];
        IReadOnlyList<InventoryItem> items = character.Inventory.Items;
        ItemConfig[] things = [.. system.ItemSystem.Configs.Where(static config => config.GroupType != ItemGroupType.Companion)];
        // Blueprints can be looted but not equipped, so they are among the things but not here.
        ItemConfig[] wearable = [.. things.Where(static config => config.GroupType != ItemGroupType.Blueprint)];

        if (panel.Button("Clear all"))
        {
            // Slots are emptied before the items go, so that none keeps a destroyed item. ToArray
            // takes a copy, because Destroy may alter the list being walked.
            foreach (IEquipmentSlot slot in character.Equipments.Slots) slot.Detach();
            foreach (InventoryItem item in items.Where(static item => item.TargetSlot != EquipmentSlotType.Companion).ToArray()) item.Destroy();
        }
        if (panel.Button("Loot all")) Add(things);
        panel.BeginRow();
        foreach (RarityConfig rarity in system.ItemSystem.RarityConfigs)
            if (panel.Button($"{rarity.Rarity}")) Add(things.Where(config => config.Rarity == rarity.Rarity));
        panel.End();
        if (panel.Button("Seen all"))
            foreach (InventoryItem item in items) item.SetIsNew(false);
        // Wraps around: with 3 wearable things and _next at 4, index 1 comes up. The button's
        // label thus names what a press will equip.
        ItemConfig next = wearable[_next % wearable.Length];
        if (panel.Button($"Equip next ({next.VisualConfig.DisplayName})"))
        {
            _next++;
            // Makes a new item even if the character has one like it.
            character.Equipments.Equip(character.inventory.AddNewItem(next));
        }
        if (PopupController.Top is InventoryItemInfoPopup { ViewData.Item.Item: var shown }) ShowLevel(panel, shown);

        panel.Label($"Items: {system.ItemSystem.ItemDictionary.Count}");
        panel.Label($"Inv_Equipments: {items.Count(static item => item.IsOutfit)}");
        panel.Label($"Inv_Blueprints: {items.Count(static item => item.Config.GroupType == ItemGroupType.Blueprint)}");
        panel.Label($"Inv_Pets: {items.Count(static item => item.TargetSlot == EquipmentSlotType.Companion)}");
        panel.Label($"Equipments: {character.Equipments.GetEquippedItems().Count()}");

        void Add(IEnumerable<ItemConfig> configs)
        {
            foreach (ItemConfig config in configs) character.inventory.AddNewItem(config);
        }
    }

    /// <summary>Of the thing at which the player looks.</summary>
    private static void ShowLevel(DebugPanel panel, Item item)
    {
        double needed = item.Config.LevelConfig.GetLevelUpXP(item.Level);
        panel.Label($"Item {item.Config.VisualConfig.DisplayName}");
        // With 30 of 120 XP this shows 25%; if no XP is needed, it shows 100% instead of dividing
        // by zero.
        panel.Label($"Lvl {item.Level}. XP {item.CurrentXP:0}/{needed:0} = {(needed > 0 ? item.CurrentXP / needed : 1):0.#%}");
        panel.BeginRow();
        if (panel.Button("Level -")) item.DebugSetLevel(item.Level - 1);
        if (panel.Button("Level +")) item.DebugSetLevel(item.Level + 1);
        panel.End();
    }
}
