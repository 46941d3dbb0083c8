using Engine;
using GameFrameworkV1;
using Items;
using OstrelExtra.Composition;
using Varrow;

namespace CharacterXItem;

/// <summary>A friend who comes when the player has done what it waits for, and stays.</summary>
[BeginsAfter(typeof(CharacterXItem), typeof(ItemsInventoryHistory), typeof(Equipments))]
public sealed class CharacterCompanion : ComposedSO
{
    /// <summary>What reports call it.</summary>
    public string nameID = "";

    [Needed] public ItemConfig itemConfig = null!;
    [Needed] public AConditionCSO unlockCondition = null!;

    public string NameID => nameID;

    public ItemConfig ItemConfig => itemConfig;

    public AConditionCSO UnlockCondition => unlockCondition;

    public CharacterXItem CharacterXItem => RequireNearestParent<CharacterXItem>();

    public bool HasCompanion => CharacterXItem.inventory.History.HasItemBeenAdded(itemConfig);

    protected override void DoResume()
    {
        base.DoResume();
        CheckUnlock();
        Listen(unlockCondition, CheckUnlock);
    }

    private void CheckUnlock()
    {
        if (!unlockCondition.Value || HasCompanion) return;
        CharacterXItem.inventory.AddNewItem(itemConfig);
        Analytics.OnUnlockPet(CharacterXItem, this);
    }
}
