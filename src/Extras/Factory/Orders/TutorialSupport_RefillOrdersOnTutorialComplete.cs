using Brackwen.OrderFeature;
using Engine;
using GameFrameworkV1;

/// <summary>Lets the next customers come at once when the player has learnt to order.</summary>
public sealed class TutorialSupport_RefillOrdersOnTutorialComplete : AssetContentSaveless
{
    [Needed] public TutorialStep tutorialStep = null!;
    public List<Order2SlotWorker_OrderCooldown> slotWorkerCooldowns = [];

    protected override void DoResume()
    {
        base.DoResume();
        Listen(tutorialStep.OnComplete, OnComplete);
    }

    private void OnComplete()
    {
        foreach (Order2SlotWorker_OrderCooldown cooldown in slotWorkerCooldowns)
            if (cooldown.slot.Order == null) cooldown.ForceStopCooldown();
    }
}
