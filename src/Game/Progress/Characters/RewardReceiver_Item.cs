using Engine;
using Varrow;

namespace CharacterXItem;

/// <summary>Puts things to wear that were won into the wardrobe.</summary>
public sealed class RewardReceiver_Item : RewardReceiver
{
    [Needed] public CharacterXItemSystem system = null!;

    protected override bool ShouldProcess(RewardGivingAction rga) => rga.GivenReward?.givingData.Item?.System == system.ItemSystem;

    protected override void Receive(GivenRewardData? given)
    {
        CharacterXItem character = system.CharacterXItems[0];
        InventoryItem added = character.inventory.AddNewItem(given!.givingData.Item!);
        Analytics.OnGetItem(character, added, given.givingData.Source is ChestCSO ? "chest" : "unknown");
    }
}
