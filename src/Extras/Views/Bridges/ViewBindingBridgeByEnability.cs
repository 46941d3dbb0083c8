/*
 * Passes data to targetView once both set-up and enabling have happened, in whichever order.
 * OnSetup and OnEnabled both call TryBridge, and the pending flag lets one set-up through only
 * once.
 */
namespace KZRA.Core.MVC;

/// <summary>Hands its data on to another view, but not before it is enabled.</summary>
public sealed class ViewBindingBridgeByEnability : View<object>
{
    public IView? targetView;

    private bool _isPendingTargetSetup;

    protected override void OnSetup()
    {
        base.OnSetup();
        _isPendingTargetSetup = true;
        TryBridge();
    }

    protected override void OnTeardown()
    {
        _isPendingTargetSetup = false;
        targetView?.TearDown();
        base.OnTeardown();
    }

    protected override void OnEnabled() => TryBridge();

    private void TryBridge()
    {
        if (!IsOn || !_isPendingTargetSetup) return;
        // Cleared first, so enabling again does not repeat the set-up.
        _isPendingTargetSetup = false;
        targetView?.SetupGeneric(Data);
    }
}
