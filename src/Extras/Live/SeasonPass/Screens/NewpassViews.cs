using Engine;
using KZRA.Core.MVC;
using Varrow;

/// <summary>Shows what a pass brings along for popups.</summary>
public sealed class NewpassVisualConfigView_PopupSupportObjectSpawner : View<NewpassVisualConfig>
{
    [Needed] public Transform spawnRoot = null!;

    protected override void Follow(NewpassVisualConfig data)
    {
        if (data.popupSupportObject is not { } template) return;
        ANewpassView shown = template.Clone(spawnRoot.Object);
        shown.Setup(data.FindNearestParent<Newpass>());
        EndWith(shown.Object.Destroy);
    }
}

/// <summary>Points for a pass, as long as they lead to further levels.</summary>
public sealed class NewpassPurchaseXPView : View<NewpassPurchaseXP>
{
    public bool ShowPurchasePopupButton => Data is { Pass.Levels.IsLevelMaxed: false };

    public void ShowPurchaseXPPopup()
    {
        if (ShowPurchasePopupButton) PopupController.Open<NewpassBuyPointPopup>(Data!.Pass);
    }

    protected override void Follow(NewpassPurchaseXP data) => Listen(data.Pass.Levels.OnLevelChanged, TriggerChangedAll);
}
