using CharacterXItem;
using Items;
using Varrow.Idle;
using static Varrow.Analytics;

namespace Varrow;

public static class CharacterReports
{
    extension(Analytics)
    {
        public static void OnOutfitOpen(CharacterXItem.CharacterXItem x) => TellOutfit(x, "outfit_open");

        /// <summary>Other chests have no report of their own.</summary>
        public static void OnGetItemChest(ChestType chest, string placement)
        {
            if (chest is ChestType.SmallItem or ChestType.BigItem or ChestType.DeluxeItem && World.Main?.ContentReferencing.CharacterXItemSystem is { } system)
                TellOutfit(system.CharacterXItems[0], "get_item_chest", ("placement", placement), ("type_chest", chest.ToString()));
        }

        /// <summary>Friends have a report of their own.</summary>
        public static void OnGetItem(CharacterXItem.CharacterXItem x, InventoryItem item, string source)
        {
            if (item.Config.GroupType == ItemGroupType.Companion) return;
            TellOutfit(x, "get_item", ("source", source), ("item_type", item.Config.GroupType.ToString()), ("item_rarity", item.Config.Rarity.ToString()));
        }

        public static void OnUnlockPet(CharacterXItem.CharacterXItem x, CharacterCompanion companion) => TellOutfit(x, "unlock_pet", ("name", companion.NameID));

        public static void OnItemUpgradeLevel(CharacterXItem.CharacterXItem x, Item item) =>
            TellOutfit(x, "upgrade_item", ("item", item.Config.ID), ("level_item", Write(item.Level)));
    }

    /// <summary>Tells an event with all that the character wears.</summary>
    private static void TellOutfit(CharacterXItem.CharacterXItem x, string name, params ReadOnlySpan<(string Key, string Value)> values) => Tell(
        ClientFlags.AppsflyerAndFirebase, name,
        [("outfit", string.Join(',', x.Equipments.GetEquippedItems().Select(static item => item.Config.ID))), .. values]);
}
