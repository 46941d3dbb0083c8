using Brackwen.ExecutingFeature;
using Brackwen.Updating;
using Engine;
using OstrelExtra.Composition;

namespace Brackwen.OrderFeature;

/// <summary>Fetches a customer for a place that needs one.</summary>
public sealed class Order2SlotWorker_OrderFiller : AOrder2SlotWorker
{
    public Order2Generator? orderGenerator;
    [Needed] public Order2GenerateParamsProvider orderGenerateParamsProvider = null!;

    /// <summary>Customers come only while it is met.</summary>
    [Needed] public AConditionCSO fillerCondition = null!;

    /// <summary>Carried out if there is nothing to order.</summary>
    public List<AbstractAssetExecutable> fillFailExecutables = [];

    private int _beginFrame;

    protected override void DoResume()
    {
        _beginFrame = FrameTime.Frame;
        base.DoResume();
        Listen(fillerCondition, Check);
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_3s), Check);
    }

    /// <summary>Fills the empty slot, but not in the first frames: other contents may still be starting.</summary>
    protected override void Check()
    {
        if (FrameTime.Frame <= _beginFrame + 1 || slot.OrderingState != SlotOrderingState.NeedOrder || !slot.Unlockable.IsUnlocked.Value
            || slot.Order != null || !fillerCondition.Meets) return;
        Order? order = orderGenerator?.GenerateOrder(orderGenerateParamsProvider.GetGenerateParams(), slot);
        if (order != null) slot.SetOrder(order);
        else fillFailExecutables.ExecuteAll();
    }
}
