using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using Varrow;
using Varrow.Idle;

namespace CharacterXItem;

/// <summary>The player as the screens know them.</summary>
public class CharacterXItemView : View<CharacterXItem>
{
    /// <summary>Something waits in the wardrobe.</summary>
    public bool HasNoti => Data?.Notification is { HasNoti: true };

    /// <summary>The player can open the wardrobe.</summary>
    public bool IsAvailable => Data?.Available.IsAvailable ?? false;

    protected override void Follow(CharacterXItem data)
    {
        Listen(data.Available, TriggerChangedAll);
        Listen(data.Notification, TriggerChanged_Dynamic);
    }
}

/// <summary>The way to the wardrobe.</summary>
public sealed class CharacterXItemButton : CharacterXItemView
{
    public void OnButtonClicked()
    {
        if (Data is not { } character) return;
        if (IsAvailable) PopupController.Open<CharacterXItemPopup>(new CharacterXItemAttempt(character));
        else SimpleTooltip.Current?.Show(character.Available.GetConditionText() ?? "", Transform.Position);
    }
}

/// <summary>Shows the player's character, in the world where the player is.</summary>
public sealed class CharacterXItemDataInjector : SceneComponent
{
    [Needed] public IView target = null!;

    protected override void OnEnabled() =>
        target.SetupGeneric(World.Shown?.ContentReferencing.CharacterXItemSystem?.CharacterXItems[0]);

    protected override void OnDisabled() => target.TearDown();
}
