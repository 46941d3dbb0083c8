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

    /// <summary>The layer of <see cref="CharacterAvatar.animator"/> for what only some joints do.</summary>
    private const int GestureLayer = 1;

    private string _state = "";

    public CharacterAvatar? Avatar { get; private set; }

    public void PlayAnim(string state)
    {
        _state = state;
        Avatar?.animator.CrossFade(state, FadeTime);
        PlayGesture();
    }

    public void PlayWalkAnim() => PlayAnim("walk");

    public void PlayUsualAnim() => PlayAnim(usualState);

    protected override void Follow(ICharacterXItem data)
    {
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners) Listen(spawner.SpawnedEvent, PlayGesture);
        Listen(data.CharacterChangedEvent, Appear);
        Listen((data as CharacterXItem)?.visible, Appear);
        EndWith(Leave);
        Appear();
    }

    private void Appear()
    {
        Leave();
        if (Data is null or CharacterXItem { visible.Value: false }) return;
        Avatar = Data.Character.AvatarPrefab.Clone(avatarContainer.Object);
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners)
            if (Data.Equipments.GetSlotByType(spawner.SlotType) is { } slot) spawner.Setup(slot, this);
        PlayUsualAnim();
    }

    /// <summary>Some things want to be used, such as a lasso while its owner stands there.</summary>
    private void PlayGesture()
    {
        if (Data is not { } data || Avatar is not { animator: var animator }) return;
        string? gesture = data.Equipments.GetEquippedItems().SelectMany(static item => item.ExtraConfig?.animationConfigs ?? [])
            .FirstOrDefault(config => config.stateToOverrideInBaseLayer == _state)?.characterAnimationState;
        animator.SetLayerWeight(GestureLayer, gesture == null ? 0 : 1);
        if (gesture != null) animator.CrossFade(gesture, FadeTime, GestureLayer);
    }

    private void Leave()
    {
        foreach (BaseEquipmentItemSpawner spawner in equipmentSpawners) spawner.TearDown();
        if (Avatar.Exists()) Avatar.Object.DestroyNow();
        Avatar = null;
    }
}
