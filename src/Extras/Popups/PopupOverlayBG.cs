using KZRA.Core;

namespace Varrow;

/// <summary>Tells the background of a popup whether others were there when it came.</summary>
public sealed class PopupOverlayBG : ADataProvider
{
    private Popup? _popup;
    private PopupContainer? _container;

    public bool IsOverlaying { get; private set; }

    protected override void OnEnabled()
    {
        Popup? own = this.AutoGetParentAndCache(ref _popup, includeInactive: true);
        IsOverlaying = this.AutoGetParentAndCache(ref _container, includeInactive: true)?.Popups.Any(popup => popup != own) ?? false;
        TriggerChangedAll();
    }
}
