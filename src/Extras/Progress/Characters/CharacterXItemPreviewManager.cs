using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace CharacterXItem;

/// <summary>Lets a character try on whatever it likes, to keep or to drop all of it at once.</summary>
public sealed class CharacterXItemPreviewManager : AuthoredAsset
{
    private CharacterXItem? _target;

    /// <summary>One was made or dropped.</summary>
    public CallbackList<CharacterXItemPreviewManager> CurrentPreviewChanged { get; set; } = new();

    public CallbackList<CharacterXItemPreviewManager> CurrentPreviewApplied { get; set; } = new();

    public CharacterXItemPreview? CurrentPreview { get; private set; }

    /// <summary>Begins with what the character wears.</summary>
    public void MakePreview(CharacterXItem character)
    {
        (_target, CurrentPreview) = (character, new(character));
        CurrentPreviewChanged.Invoke(this);
    }

    public void DiscardPreview()
    {
        (_target, CurrentPreview) = (null, null);
        CurrentPreviewChanged.Invoke(this);
    }

    /// <summary>The character wears it from now on.</summary>
    public void ApplyPreview()
    {
        if (CurrentPreview is not { } preview) return;
        foreach (IEquipmentSlot slot in preview.Slots)
        {
            IEquipmentSlot worn = _target!.Equipments.GetSlotByType(slot.SlotType)!;
            if (slot.Item?.InventoryItem == worn.Item?.InventoryItem) continue;
            if (slot.Item is { } item) _target.Equipments.Equip(item.InventoryItem);
            else worn.Detach();
        }
        CurrentPreviewApplied.Invoke(this);
    }
}

/// <summary>Shows what is tried on.</summary>
public sealed class CharacterXItemPreviewSpawner : SceneComponent
{
    [Needed] public CharacterXItemPreviewManager manager = null!;
    [Needed] public IView visual = null!;

    protected override void OnEnabled()
    {
        this.Listen(manager.CurrentPreviewChanged, Show);
        Show();
    }

    private void Show() => visual.SetupGeneric(manager.CurrentPreview);
}
