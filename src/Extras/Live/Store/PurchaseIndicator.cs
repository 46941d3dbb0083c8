/*
 * Switches the target object on at the purchase start event and off at the finish event.
 */
using Engine;

namespace Varrow;

/// <summary>Is there while a purchase is under way.</summary>
public sealed class PurchaseIndicator : SceneComponent
{
    [Needed] public SceneObject target = null!;

    protected override void OnEnabled()
    {
        // Hides the target until the first start event, whatever its authored state.
        target.Active = false;
        this.Listen(EventDispatcher.News(EventType.PurchaseStart), () => target.Active = true);
        this.Listen(EventDispatcher.News(EventType.PurchaseFinish), () => target.Active = false);
    }
}
