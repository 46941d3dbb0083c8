using Brackwen.TimingFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.OrderFeature;

/// <summary>A new factory begins without orders, and soon gets new ones.</summary>
public sealed class Order2SlotWorker_ResetOrderAfterPrestige : AssetContentSaveless
{
    [Needed] public Order2Slot slot = null!;
    [Needed] public AssetProgressible progressible = null!;

    private const double RestSeconds = 5;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnAfterPrestige, OnPrestiged);
    }

    private void OnPrestiged()
    {
        slot.DestroyOrder();
        if (progressible.TargetValue > 0)
            progressible.SetValues(progressible.StartValue, progressible.CurrentValue, progressible.CurrentValue + RestSeconds);
    }
}

/// <summary>Opens the place while its condition is met.</summary>
public sealed class Order2SlotWorker_Unlock : AssetContentSaveless
{
    [Needed] public Order2Slot slot = null!;

    private IBool IsMet => slot.Unlockable.AvailableCondition.IsMet;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(IsMet, Refresh);
        Refresh();
    }

    private void Refresh() => slot.Unlockable.SetUnlocked(IsMet.Value);
}
