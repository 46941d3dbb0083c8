/*
 * Watches the popup container above it and works out whether the popup it sits in is the current
 * one. Bindings are told only when the container's current popup differs from the one seen last.
 */
using KZRA.Core;

namespace Varrow;

/// <summary>Lets bindings within a popup know whether it covers others, and whether another covers it.</summary>
public sealed class PopupOverlayView : ADataProvider
{
    private Popup? _popup;
    private PopupContainer? _container;

    public Popup? TopPopup { get; private set; }

    public bool IsOverlaying { get; private set; }

    public bool IsOverlayed { get; private set; }

    protected override void OnEnabled()
    {
        // Forgets the popup seen before, so that the check below does not take it for unchanged
        // and skip the update.
        TopPopup = null;
        if (this.AutoGetParentAndCache(ref _container, includeInactive: true) is not { } container) return;
        this.Listen(container.OnPopupsChanged, Check);
        Check(container);
    }

    private void Check(PopupContainer container)
    {
        if (container.Current == TopPopup) return;
        TopPopup = container.Current;
        // With A below B, the view in B gets IsOverlaying and the one in A gets IsOverlayed.
        bool isOnTop = TopPopup == this.AutoGetParentAndCache(ref _popup, includeInactive: true);
        (IsOverlaying, IsOverlayed) = (isOnTop && container.PopupCount > 1, !isOnTop);
        TriggerChangedAll();
    }
}
