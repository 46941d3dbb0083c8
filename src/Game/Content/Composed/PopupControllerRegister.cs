using Engine;
using KZRA.Core;
using OstrelExtra.Composition;
using Varrow;

namespace OstrelExtra.UI;

/// <summary>Lets the game know of the popup controller here or below.</summary>
public sealed class PopupControllerRegister : SceneComponent
{
    /// <summary>Lower ones lie on top.</summary>
    [Authored] private int _priority = 0;

    private AbstractPopupController? _popupController;

    internal void RegisterWith(GamePopupCSO game)
    {
        if (this.AutoGetAndCache(ref _popupController) is { } controller) game.RegisterPopupController(controller, _priority);
    }

    protected override void OnEnabled()
    {
        if (GamePopupCSO.Instance is { } game) RegisterWith(game);
    }

    protected override void OnDisabled()
    {
        if (_popupController != null) GamePopupCSO.Instance?.UnregisterPopupController(_popupController);
    }
}
