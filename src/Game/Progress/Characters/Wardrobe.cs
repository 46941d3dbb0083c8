using DynamicBonuses;
using Engine;
using Interactable;
using ItemCrafting;
using Items;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Varrow;

namespace CharacterXItem;

/// <summary>Something in the wardrobe, as a list shows it.</summary>
public sealed class SelectableInventoryItem(InventoryItem item, CharacterXItem character) : DynamicSelectable<InventoryItem>(item)
{
    public InventoryItem Item => ItemContent;

    public CharacterXItem CharacterXItem => character;

    public bool IsEquipped => character.Equipments.IsInventoryItemEquipped(Item);

    /// <summary>What is needed to make the thing; null unless it is a plan.</summary>
    public Recipe? Recipe => character.System.RecipeXItemSystem.GetRecipe(Item.Config);

    public bool IsReadyToCraft => Recipe is { } recipe && character.IsRecipeCraftable(recipe);
}

public sealed class SelectableInventoryItemView : View<SelectableInventoryItem>
{
    public InventoryItem? Item => Data?.Item;

    public bool IsSelected => Data?.IsSelected ?? false;

    public bool IsEquipped => Data?.IsEquipped ?? false;

    public bool IsReadyToCraft => Data?.IsReadyToCraft ?? false;

    public bool IsNew => !IsEquipped && Item is { IsNew: true };

    /// <summary>What the thing raises while it is worn.</summary>
    public IBonus? Bonus => Item?.Item.CurrentLevelBonuses.FirstOrDefault();

    public string GainString => Bonus?.BonusEndpoint.DisplayConfig.FormatValue(Bonus.Value) ?? "";

    /// <summary>What it adds to another thing.</summary>
    public double Worth => Item?.Item.GetXP() ?? 0;

    public Recipe? Recipe => Data?.Recipe;

    public void OnItemClicked() => Data?.Interact();

    protected override void Follow(SelectableInventoryItem data)
    {
        Listen(data.OnSelectChanged, TriggerChangedAll);
        Listen(data.Item.OnMetaDataChanged, TriggerChangedAll);
        Listen(data.CharacterXItem.Equipments.EquipmentsChangedEvent, TriggerChangedAll);
    }
}

/// <summary>A friend, also one who hasn't come yet.</summary>
public sealed class SelectableCharacterCompanion(CharacterCompanion companion) : DynamicInteractable<CharacterCompanion>(companion)
{
    public ItemConfig Config => ItemContent.ItemConfig;

    /// <summary>Null until it has come.</summary>
    public InventoryItem? InventoryItem => ItemContent.CharacterXItem.Inventory.Items.FirstOrDefault(item => item.Config == Config);

    /// <summary>The companion walks beside the player's figure.</summary>
    public bool IsEquipped => InventoryItem is { } item && ItemContent.CharacterXItem.Equipments.IsInventoryItemEquipped(item);
}

public sealed class SelectableCharacterCompanionView : View<SelectableCharacterCompanion>
{
    public ItemConfig? Config => Data?.Config;

    public bool IsAvailabled => Data?.InventoryItem != null;

    public bool IsEquipped => Data?.IsEquipped ?? false;

    public bool IsNew => !IsEquipped && Data?.InventoryItem is { IsNew: true };

    /// <summary>Companions who have not come yet are shown only as shapes.</summary>
    public Color IconColor => IsAvailabled ? Color.White : new(0, 0, 0, 0.3f);

    public BonusConfigEntry? Bonus => Config?.Bonuses.FirstOrDefault();

    public string GainString => Bonus?.EndPoint.DisplayConfig.FormatValue(Bonus.GetValue(1)) ?? "";

    /// <summary>Lets this friend walk along, or nobody.</summary>
    public void OnButtonClicked()
    {
        if (Data is not { ItemContent: var companion } friend) return;
        if (friend.InventoryItem is not { } item)
        {
            PopupController.Open<LockedCompanionPopup>(new LockedCompanionEntry(companion));
            return;
        }
        if (item.IsNew) item.SetIsNew(false);
        if (friend.IsEquipped) companion.CharacterXItem.Equipments.Unequip(item);
        else companion.CharacterXItem.Equipments.Equip(item);
    }

    protected override void Follow(SelectableCharacterCompanion data)
    {
        Listen(data.ItemContent.CharacterXItem.Inventory.InventoryChangedEvent, TriggerChangedAll);
        Listen(data.ItemContent.CharacterXItem.Equipments.EquipmentsChangedEvent, TriggerChangedAll);
    }
}

/// <summary>What lies in a wardrobe, while a screen shows it. The entries are made anew in the frame after it changed.</summary>
public abstract class CharacterXItem_InventoryItemsDetail : IDisposable
{
    private readonly Listening _listening = new();
    private bool _isDirty, _isDisposed;

    protected CharacterXItem_InventoryItemsDetail(CharacterXItem character)
    {
        CharacterXItem = character;
        _listening.Begin(character.Inventory.InventoryChangedEvent, SetDirty);
    }

    /// <summary>Raised when there are other entries.</summary>
    public CallbackList<CharacterXItem_InventoryItemsDetail> OnInventoryChanged { get; set; } = new();

    public CharacterXItem CharacterXItem { get; }

    public IReadOnlyList<SelectableInventoryItem> SelectableItems { get; private set; } = [];

    /// <summary>Called when the screen closes.</summary>
    public virtual void Dispose()
    {
        _isDisposed = true;
        _listening.End();
    }

    protected virtual void Rebuild()
    {
        _isDirty = false;
        SelectableItems = [.. FilterInventoryItems().Select(item => new SelectableInventoryItem(item, CharacterXItem))];
        foreach (SelectableInventoryItem entry in SelectableItems) entry.OnInteracted += _ => OnInteracted(entry);
        OnInventoryChanged.Invoke(this);
    }

    protected abstract IEnumerable<InventoryItem> FilterInventoryItems();

    protected abstract void OnInteracted(SelectableInventoryItem entry);

    private void SetDirty()
    {
        if (_isDirty) return;
        _isDirty = true;
        Executor.Instance.WaitForNextFrame(() =>
        {
            if (_isDirty && !_isDisposed) Rebuild();
        });
    }
}
