using CharacterXItem;
using Engine;
using ItemCrafting;
using Items;
using Varrow;
using Varrow.Idle;

/// <summary>Fills the player's wardrobe, and opens it.</summary>
public sealed class WardrobeBench : SceneComponent
{
    [Needed] public World world = null!;

    /// <summary>What can be made without a plan.</summary>
    public RecipeContainer? recipes;

    private CharacterXItem.CharacterXItem Character => world!.ContentReferencing.CharacterXItemSystem!.CharacterXItems[0];

    /// <summary>Gives this many of each thing, and makes sure of one of each plan. Companions are left out, because they come by themselves.</summary>
    public void Give(int count)
    {
        foreach (ItemConfig config in Character.System.ItemSystem.Configs.Where(static config => config.GroupType != ItemGroupType.Companion))
        {
            int wanted = config.GroupType == ItemGroupType.Blueprint ? 1 - Character.Inventory.GetItemConfigCount(config) : count;
            for (int i = 0; i < wanted; i++) Character.inventory.AddNewItem(config).SetIsNew(false);
        }
    }

    /// <param name="things">Their ids, such as <c>plaid jeans</c>.</param>
    public void Wear(string things)
    {
        foreach (string id in things.Split(' ')) Character.Equipments.Equip(Character.Inventory.Items.First(item => item.Config.ID == id));
    }

    /// <param name="recipe">Counts from 0.</param>
    public void Make(int recipe) => PopupController.Open<CraftItemPopup>(new CraftItemAttempt(recipes!.Recipes[recipe], Character));

    public void Open() => PopupController.Open<CharacterXItemPopup>(new CharacterXItemAttempt(Character));
}
