/*
 * Builds the figure of a character and keeps its movements in step with what it wears. Follow
 * starts listening and calls Appear, which clears away the former figure, clones the avatar and
 * sets up a spawner for each place found. When a spawner tells of a change, the gestures are
 * chosen again for the state last played.
 */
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

    private const float FadeTime = 0.25f;

    private string _state = "";

    public CharacterAvatar? Avatar { get; private set; }

    public void PlayAnim(string state)
    {
        // Kept even without an avatar, because PlayGestures compares the entries of worn things
        // with it.
        _state = state;
        Avatar?.animator.CrossFade(state, FadeTime);
        PlayGestures();
    }

    public void PlayWalkAnim() => PlayAnim("walk");

    public void PlayUsualAnim() => PlayAnim(usualState);

    protected override void Follow(ICharacterXItem data)
    {
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners) Listen(spawner.SpawnedEvent, PlayGestures);
        Listen(data.CharacterChangedEvent, Appear);
        // Only a real character can be hidden this way; for a preview the cast gives null.
        Listen((data as CharacterXItem)?.visible, Appear);
        EndWith(Leave);
        Appear();
    }

    private void Appear()
    {
        Leave();
        if (Data is null or CharacterXItem { visible.Value: false }) return;
        // Must come before the spawners are set up, as EquipmentSpawner hangs its parts on this
        // avatar's joints.
        Avatar = Data.Character.AvatarPrefab.Clone(avatarContainer.Object);
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners)
            if (Data.Equipments.GetSlotByType(spawner.SlotType) is { } slot) spawner.Setup(slot, this);
        // Comes last, as gestures chosen during the loop were still for the former state.
        PlayUsualAnim();
    }

    /// <summary>Some things want to be used, such as a lasso while its owner stands there. Each layer behind the first is for other joints.</summary>
    private void PlayGestures()
    {
        if (Data is not { } data || Avatar is not { animator: var animator }) return;
        string[] gestures = [.. data.Equipments.GetEquippedItems().SelectMany(static item => item.ExtraConfig?.animationConfigs ?? [])
            .Where(config => config.stateToOverrideInBaseLayer == _state).Select(static config => config.characterAnimationState)];
        for (int layer = 1; layer < animator.LayerCount; layer++)
        {
            // The first worn thing with a state in this layer wins, in slot order; without one the
            // layer gets weight 0.
            string? gesture = gestures.FirstOrDefault(name => animator.HasState(name, layer));
            animator.SetLayerWeight(layer, gesture == null ? 0 : 1);
            if (gesture != null) animator.CrossFade(gesture, FadeTime, layer);
        }
    }

    private void Leave()
    {
        // Also ends their listening to the slots, so no change can spawn onto a figure that is
        // gone.
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners) spawner.TearDown();
        if (Avatar.Exists()) Avatar.Object.DestroyNow();
        Avatar = null;
    }
}
