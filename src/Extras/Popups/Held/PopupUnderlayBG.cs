/*
 * Passes the total visibility of the popup controller above it on to its own listeners. On
 * enabling it subscribes to the controller and then sends the present value once.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.UI;

/// <summary>Lies behind the topmost popup and follows how visible the popups are.</summary>
public sealed class PopupUnderlayBG : SceneComponent
{
    public ConfigEvents events = new();

    private APopupController? _ctrl;

    public float CurrentVisibility { get; private set; }

    protected override void OnEnabled()
    {
        APopupController? controller = this.AutoGetParentAndCache(ref _ctrl, includeInactive: true);
        this.Listen(controller?.events.onVisibilityChanged, UpdateVisibility);
        // Listening brings only later changes, so the present value is fetched here; without a
        // controller it counts as 0.
        UpdateVisibility(controller?.TotalVisibility ?? 0);
    }

    private void UpdateVisibility(float f)
    {
        // Stored before the event, so a listener that reads the property gets the new value.
        CurrentVisibility = f;
        events.onVisibilityChanged.Invoke(f);
    }

    public sealed class ConfigEvents
    {
        public DesignerEvent<float> onVisibilityChanged = new();
    }
}
