using Characters;
using Engine;
using KZRA.Core.MVC;

namespace CharacterXItem;

/// <summary>A character as it stands there, with all that it wears.</summary>
public sealed class CharacterXItemVisual : View<ICharacterXItem>
{
    /// <summary>One for each place where things are worn.</summary>
    public List<BaseEquipmentItemSpawner> equipmentSpawners = [];

    [Needed] public Transform avatarContainer = null!;

    /// <summary>What it does all the time.</summary>
    public string usualState = "idle";

    public CharacterAvatar? Avatar { get; private set; }

    public void PlayAnim(string state) => Avatar?.animator.CrossFade(state, 0.25f);

    public void PlayWalkAnim() => PlayAnim("walk");

    public void PlayUsualAnim() => PlayAnim(usualState);

    protected override void Follow(ICharacterXItem data)
    {
        Avatar = data.Character.AvatarPrefab.Clone(avatarContainer.Object);
        Avatar.animator.Play(usualState);
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners)
            if (data.Equipments.GetSlotByType(spawner.SlotType) is { } slot) spawner.Setup(slot, this);
        EndWith(Leave);
    }

    private void Leave()
    {
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners)
            if (spawner.Exists()) spawner.TearDown();
        if (Avatar.Exists()) Avatar.Object.DestroyNow();
        Avatar = null;
    }
}
