using DynamicBonuses;
using Engine;
using GameFrameworkV1;
using ItemCrafting;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace CharacterXItem;

/// <summary>Somebody who can be shown with what they wear.</summary>
public interface ICharacterXItem
{
    IEquipments Equipments { get; }
    IItemsInventory Inventory { get; }
    Characters.Character Character { get; }

    /// <summary>Raised when somebody else wears the clothes.</summary>
    CallbackList<ICharacterXItem> CharacterChangedEvent { get; set; }
}

/// <summary>A character, what it wears and what lies in its wardrobe.</summary>
[BeginsAfter(typeof(CharacterXItemSystem))]
public sealed class CharacterXItem : ComposedSO, ICharacterXItem
{
    [Needed] public CharacterXItemSystem system = null!;

    /// <summary>The character that wears the clothes until another one is chosen.</summary>
    [Needed] public Characters.Character character = null!;

    [Needed] public Equipments equipments = null!;
    [Needed] public ItemsInventory inventory = null!;

    /// <summary>Friends, in the order in which they are shown.</summary>
    public List<CharacterCompanion> companions = [];

    /// <summary>Whether it can be seen. Always, if left out.</summary>
    public AConditionCSO? visible;

    /// <summary>Whether the wardrobe opens. Its text says when it will.</summary>
    [Needed] public AvailableCSO available = null!;

    /// <summary>Badges: for all of it, and for things to wear, plans and friends.</summary>
    public NotiCSO? mainNoti, inventoryItemsNoti, inventoryBlueprintNoti, inventoryCompanionNoti;

    /// <summary>A plan can be fulfilled.</summary>
    public CharacterXItem_CraftableBlueprintNoti? craftableBlueprintNoti;

    public CharacterXItemSystem System => system;

    public IEquipments Equipments => equipments;

    public IItemsInventory Inventory => inventory;

    [field: Reset] public Characters.Character Character { get => field ?? character; private set; }

    public CallbackList<ICharacterXItem> CharacterChangedEvent { get; set; } = new();

    public IReadOnlyList<CharacterCompanion> Companions => companions;

    public AvailableCSO Available => available;

    public NotiCSO? Notification => mainNoti;

    public NotiCSO? ItemNoti => inventoryItemsNoti;

    public NotiCSO? BlueprintNoti => inventoryBlueprintNoti;

    public NotiCSO? CompanionNoti => inventoryCompanionNoti;

    /// <summary>All that what is worn does for the factory.</summary>
    public BonusEffectApplier BonusEffectApplier { get; } = new();

    public void SetCharacter(Characters.Character other)
    {
        Character = other;
        CharacterChangedEvent.Invoke(this);
    }

    /// <summary>Whether there is enough to make a thing, without what is worn.</summary>
    public bool IsRecipeCraftable(Recipe recipe) => recipe.Materials.All(material =>
        material.Quantity <= inventory.Items.Count(item => material.IsMatch(item.Config) && !equipments.IsInventoryItemEquipped(item)));

    protected override IEnumerable<IComposable> GenerateChildren() => [equipments, inventory, .. companions];

    protected override void DoResume()
    {
        base.DoResume();
        Listen(inventory.InventoryItemRemovedEvent, (_, item) => equipments.Unequip(item));
    }
}

/// <summary>The player has all that it takes for one of the plans.</summary>
[BeginsAfter(typeof(Equipments))]
public sealed class CharacterXItem_CraftableBlueprintNoti : NotiCSO
{
    [Needed] public CharacterXItem characterXItem = null!;

    protected override void DoResume()
    {
        base.DoResume();
        CheckNoti();
        Listen(characterXItem.Inventory.InventoryChangedEvent, CheckNoti);
        Listen(characterXItem.Equipments.EquipmentsChangedEvent, CheckNoti);
    }

    protected override bool FindNoti() => characterXItem.Inventory.Items.Any(item =>
        characterXItem.System.RecipeXItemSystem.GetRecipe(item.Config) is { } recipe && characterXItem.IsRecipeCraftable(recipe));
}
